namespace TQ.Player;

public sealed class TQPlayerMails;
