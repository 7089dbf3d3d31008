using ZP.Game.Common;
using static UIMainMenuButton;

/// From layer to layer. Modes are entered in two steps: their button begins to fill, and then is full.
public sealed partial class TQMainScene
{
    public void SceneMoveStep0(bool immediately) => Move(0, immediately);
    public void SceneMoveStep1(bool immediately) => Move(1, immediately);
    public void SceneMoveStep2(bool immediately) => Move(2, immediately);

    public void OnMainChangedMenu(ButtonId id)
    {
        if (id == ButtonId.BATTLE) SceneMoveStep1(false);
        else SceneMoveStep0(false);
        OpenRecommendProducts();
    }

    public void OnReturnToMain()
    {
        ShowLayer(layerMain);
        layerMain.Init();
        SoundManager.Instance?.PlayBGM(BGMType.Lobby);
        SceneMoveStep0(false);
    }

    public void OnEnterCampaignStart() => SceneMoveStep2(false);
    public void OnEnterChallengeStart() => SceneMoveStep2(false);
    public void OnEnterMultiplayStart() => SceneMoveStep2(false);

    public void OnEnterCampaign()
    {
        if (Enter(layerCampaign, "campaign")) layerCampaign.Init();
    }

    public void OnEnterChallenge()
    {
        if (Enter(layerChallenge, "challenge")) layerChallenge.Init();
    }

    public void OnEnterMultiplay() => OnEnterMultiplay(false);

    public void OnEnterMultiplay(bool ignoreShowHelp)
    {
        if (Enter(layerReadyMulti, "multiplay")) layerReadyMulti.Init(ignoreShowHelp);
    }

    /// Some nights have a story before them.
    public void OnSelectCampaign(UICampaignData stage)
    {
        if (string.IsNullOrEmpty(stage.info.introScenePrefab)) OnCampaignReady(stage);
        else PopupManager.Instance.OpenPopup<PopupScenarioCutScene>().Show(stage.info.introScenePrefab, () => OnCampaignReady(stage), 3);
    }

    public void OnCampaignReady(UICampaignData stage)
    {
        ShowLayer(layerReady);
        layerReady.Init(stage);
    }

    public void OnBackToBattle()
    {
        OnReturnToMain();
        layerMain.SelectMenu(ButtonId.BATTLE);
        layerMain.OnBottomToggle(ButtonId.BATTLE);
    }

    public void ReturnToMainImmediately()
    {
        if (!layerMain.GetActive()) OnReturnToMain();
        SceneMoveStep0(true);
    }

    public void OnMoveToSkillCard()
    {
        PopupManager.Instance.CloseAllPopup();
        ReturnToMainImmediately();
        layerMain.SelectMenu(ButtonId.CARD);
    }

    void Move(int depth, bool immediately)
    {
        SceneDepth = depth;
        if (immediately) sceneAnimator.Play($"Depth-{depth}", 1);
    }

    /// The player may have turned back while the button was filling.
    bool Enter(UILayer layer, string content)
    {
        if (SceneDepth != 2) return false;
        ShowLayer(layer);
        ReportView(content);
        return true;
    }

    internal static void ReportView(string content, int sub = 0) =>
        TQAppsFlyer.Create(TQAppsFlyerEventName.af_content_view).Add(TQAppsFlyerEventParams.af_content, content).Add(TQAppsFlyerEventParams.tq_content_sub, sub);
}
