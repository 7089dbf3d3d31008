namespace TQ.Player;

public sealed class TQPlayerPassInfos
{
    public bool hasMultiPass => false;
}
