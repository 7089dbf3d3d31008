namespace Servers;

public sealed partial class PlayerData
{
    /// Letters for everybody that came, and in which of their seasons.
    public Dictionary<string, long> letters = [];

    /// The outside wallet that belongs to the player.
    public EntityWallet wallet = EntityWallet.Empty;
}
