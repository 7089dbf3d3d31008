/// A key occurs twice in a table.
public sealed class AbstractDataManagerRegisterException(string message) : Exception(message);
