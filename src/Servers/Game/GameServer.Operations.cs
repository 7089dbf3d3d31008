namespace Servers;

public sealed partial class GameServer
{
    /// A family of operations for each line.
    void AddAll()
    {
        AddLogin();
        AddAccount();
        AddCampaign();
        AddChallenge();
        AddGrowth();
        AddMissions();
        AddMail();
        AddShop();
        AddWallet();
        AddRooms();
        AddRankings();
    }
}
