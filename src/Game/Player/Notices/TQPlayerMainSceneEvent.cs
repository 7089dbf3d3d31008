namespace TQ.Player;

public sealed class TQPlayerMainSceneEvent;
