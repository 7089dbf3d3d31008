/// A table has no such row. Servers may tell of some that this game does not know yet: whoever takes their records passes those by.
public sealed class UnknownRowException(string message) : Exception(message);
