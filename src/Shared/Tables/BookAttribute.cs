namespace Shared;

/// On a raw record: the book that carries the table's rows. Its file among the tables has the same name.
[AttributeUsage(AttributeTargets.Class)]
public sealed class BookAttribute(string id) : Attribute
{
    public string Id => id;
}
