using Morvale.TQ;

/// A night of the campaign.
public sealed class TQCampaignScene : TQBattleScene
{
    /// Covers the screen until the battle stands.
    public SceneObject? loadingObject;

    protected override void Started()
    {
        base.Started();
        Run(SetUp());
    }

    Steps SetUp()
    {
        loadingObject?.Active = true;
        yield return Wait.For(Adopt());
        var start = CampaignLoadManager.Instance!;
        var stage = start.GetPreLoadObject()!;
        var handler = stage.Get<BattleHandler>();
        var (character, level, allies) = (-1, 1, new List<int>());
        foreach (var one in start.playerData)
            if (one.owner is { isBot: true }) allies.Add(one.characterId);
            else (character, level) = (one.characterId, one.level);
        stage.Active = true;
        handler.Initialization(start.CampaignNumber, character, level, allies);
        while (!handler.isInit) yield return Wait.Frame;
        var battle = handler.linkedBattle;
        Show(battle, BattleMode.CAMPAIGN);
        loadingObject?.Active = false;
        // A story has no preparation: it is dark from the start.
        if (battle.CampaignData.GetMode() == CampaignBasicData.Mode.CHAPTER_INTRO) prepareLight?.Intensity = 0;
        else battle.SetAmbientLightEvent(FogOn);
    }
}
