using Morvale.UI;

/// What awaits the player, over the board, while the battle already prepares.
public sealed class BattlePreviewUILayerV2 : Component
{
    public BattlePreviewUILayerV2Mode modeCampaign, modeMultiplay, modeChallenge;

    public MVAtlasLabel campaignTxtDay;
    public Text campaignTxtMin, campaignTxtSec, campaignTxtName, campaignTxtComment;

    public Text multiplayTxtMin, multiplayTxtSec, multiplayTxtComment;
    public SceneObject playerIconListContainer;
    public BattlePreviewPlayerIcon sampleIcon;

    public MVAtlasLabel challengeTxtLevel;
    public Text challengeTxtName, challengeTxtComment;

    Action? onEnd;

    /// Nothing is called back where there is nothing to announce, such as in a tutorial.
    public void ShowPreview(BattleMode mode, Action onEnd)
    {
        this.onEnd = onEnd;
        Object.Active = true;
        if ((mode & ~BattleMode.SINGLE_MODE) != 0)
        {
            if ((mode & ~BattleMode.MULTI_MODE) == 0) ShowRoom();
            return;
        }
        var stage = IBattleUI.Instance?.linkedBattle?.CampaignData;
        if (stage is CampaignData night) ShowNight(night);
        else if (mode == BattleMode.MISSION) ShowChallenge(stage as ChallengeData);
    }

    public BattlePreviewPlayerIcon GetIcon(SceneObject container, int index)
    {
        var icon = index < container.Children.Count ? container.Children[index] : sampleIcon.Object.Clone(container);
        icon.Active = true;
        return icon.Get<BattlePreviewPlayerIcon>();
    }

    /// It announces something.
    public bool IsPlaying => Played != null;

    BattlePreviewUILayerV2Mode? Played =>
        onEnd == null ? null : Array.Find([modeCampaign, modeMultiplay, modeChallenge], static mode => mode.Object.ActiveInTree);

    /// While it announces something, the back key takes that away and nothing else.
    public bool OnBackKey()
    {
        Played?.Skip();
        return IsPlaying;
    }

    public void OnPlayEnd()
    {
        Object.Active = false;
        var done = onEnd;
        onEnd = null;
        done?.Invoke();
    }

    public void ShowNight(CampaignData night)
    {
        bool isPlain = night.mode == CampaignBasicData.Mode.CAMPAIGN;
        campaignTxtDay.text = isPlain ? $"{night.stageNo}" : "";
        modeCampaign.facts.Active = night.playTimeSec >= 0; // some nights take as long as they take
        DrawTime(Math.Max(0, night.playTimeSec), campaignTxtMin, campaignTxtSec);
        if (!isPlain)
        {
            Choose(null);
            return;
        }
        campaignTxtName.Value = $"NIGHT_{night.id}_NAME".GetML();
        campaignTxtComment.Value = $"NIGHT_{night.id}_PREVIEW".GetML();
        modeCampaign.monsters!.Draw(night.mainBossId, night.GetUIEnemyData());
        Choose(modeCampaign);
    }

    public void ShowChallenge(ChallengeData? challenge)
    {
        var row = challenge != null && ChallengeModeDataManager.Instance.ContainsObject(challenge.id) ? ChallengeModeDataManager.Instance.FindObject(challenge.id) : null;
        challengeTxtLevel.text = $"{challenge?.level}";
        challengeTxtName.Value = row?.GetStageName() ?? "";
        challengeTxtComment.Value = row?.locBattleComment.GetML() ?? "";
        if (challenge != null) modeChallenge.monsters!.Draw(challenge.mainBossId, Enemies(challenge));
        Choose(modeChallenge);
    }

    void ShowRoom()
    {
        var room = IBattleRoom.Instance;
        DrawTime(room.selectedCampaignData?.playTimeSec ?? 0, multiplayTxtMin, multiplayTxtSec);
        multiplayTxtComment.Value = room.selectedCampaignData is { } ward ? $"ROOM_{ward.id}_PREVIEW".GetML() : "";
        for (int i = 0; i < room.Members.Count; i++)
        {
            var (nickname, character, level, emblem) = room.Members[i];
            GetIcon(playerIconListContainer, i).Setup(nickname, character, level, emblem);
        }
        Choose(modeMultiplay);
    }

    void Choose(BattlePreviewUILayerV2Mode? mode)
    {
        modeCampaign.Object.Active = mode == modeCampaign;
        modeMultiplay.Object.Active = mode == modeMultiplay;
        modeChallenge.Object.Active = mode == modeChallenge;
        mode?.Play(OnPlayEnd);
    }

    /// Those of all its tasks.
    static List<EnemyUIData> Enemies(ChallengeData challenge) => EnemyUIData.Group(
        ChallengeMissionDataManager.Instance.FindObjects(challenge.challengeMissionId)?.Values.SelectMany(task => task.spawnEnemyIds).Select(id => (id, 0)) ?? []);

    /// Whole hours are not shown.
    static void DrawTime(int seconds, Text minutes, Text rest) => (minutes.Value, rest.Value) = ($"{seconds / 60 % 60:00}", $"{seconds % 60:00}");
}
