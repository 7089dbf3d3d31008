/// Marks what is not built yet, so that a search lists it.
static class Todo
{
    internal static Exception Battle(string what) => new NotImplementedException(what);
}
