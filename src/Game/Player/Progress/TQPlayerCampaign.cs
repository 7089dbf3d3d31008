namespace TQ.Player;

public sealed class TQPlayerCampaign;
