namespace Servers;

public sealed partial class BattleData
{
    public const string Campaign = "campaign", Challenge = "challenge";

    /// What the report brought, for whoever asks again.
    public List<EntityItemActionResult> granted = [];
}
