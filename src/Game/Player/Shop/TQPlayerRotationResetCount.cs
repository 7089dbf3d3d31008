namespace TQ.Player;

public sealed class TQPlayerRotationResetCount;
