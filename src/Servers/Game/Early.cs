namespace Servers;

/// A call came before something that is on its way by another connection. It is worth another try in a moment.
public sealed class Early : Exception;
