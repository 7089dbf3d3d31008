namespace Content;

/// Something wrong in a file of the content, told to whoever wrote it.
public sealed class FaultException(string file, int line, string what) : Exception(what)
{
    public string File => file;
    public int Line => line;
}
