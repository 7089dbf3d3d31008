/// Hangs from the upper edge in a battle: messages lie below it.
public sealed class UpperPanel : Component;
