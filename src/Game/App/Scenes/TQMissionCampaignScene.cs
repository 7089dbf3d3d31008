using Morvale.TQ;

/// A challenge: the player fights it alone.
public sealed class TQMissionCampaignScene : TQBattleScene
{
    public const string SCENE_NAME = "TQMissionCampaignScene";

    /// Whom every player has, and who plays while nobody is signed in.
    const int FirstCharacter = 1000;

    protected override void Started()
    {
        base.Started();
        Run(SetUp());
    }

    Steps SetUp()
    {
        yield return Wait.For(Adopt());
        var start = CampaignLoadManager.Instance!;
        var stage = start.GetPreLoadObject()!;
        var handler = stage.Get<MissionBattleHandler>();
        var chosen = _owner!.characters.SelectedCharacter;
        stage.Active = true;
        handler.Initialization(start.CampaignNumber, start.CampaignLevel, chosen?.characterId ?? FirstCharacter, chosen?.level ?? 1, null);
        Show(handler.linkedBattle, BattleMode.MISSION);
        handler.linkedBattle.SetAmbientLightEvent(FogOn);
    }
}
