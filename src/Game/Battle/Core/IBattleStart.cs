/// Brought the stage from the lobby, and knows which battle it is.
public interface IBattleStart
{
    static IBattleStart? Instance => App.Current.Only<IBattleStart>();

    /// Everything that happens by chance follows from it.
    int CampaignSeed { get; }

    /// The night's or the challenge's row.
    int CampaignNumber { get; }

    int CampaignLevel { get; }

    /// By which the server knows the battle.
    string CampaignToken { get; }

    /// The stage goes.
    void Dispose();
}
