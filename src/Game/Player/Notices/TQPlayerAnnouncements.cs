namespace TQ.Player;

public sealed class TQPlayerAnnouncements;
