using Morvale.SpriteRenderer;
using Morvale.TQ;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;
using ZP.Inspector;

/// A challenge before it begins: its monster, its levels, and how many came through.
public sealed class PopupChallengeStageSelect : PopupItem
{
    /// How a kind of challenge looks.
    [Saved]
    public sealed class CategoryStyle
    {
        public Sprite? panelClipSprite;
        public Colour completeClipColor = Colour.White;
    }

    [Saved]
    public sealed class CategoryStyleDictionary : VisibleDictionary<BattleMissionCategory, CategoryStyle>;

    /// Seconds after which the loading cover gives up.
    const float LongestLoad = 2;

    public Text txtTitle, txtBossName, txtBossIntro, txtBossSkills, txtExplain, txtSurvivors;
    public MVSpriteAtlasImageRenderer innerBossThumb, bossThumb;

    /// Lands on what was come through.
    public ClipPlayer cleardTag;
    public UIPageNavigation levelNavi;
    public UIBattleStartButton btnEnter;
    public CategoryStyleDictionary styles = [];
    public Picture panelClip, completeClip;

    UIChallengeStageData _data = null!;

    public override void Dispose() => App.SceneLoaded -= OnSceneLoaded;

    public void Show(UIChallengeStageData data)
    {
        _data = data;
        Draw();
        levelNavi.Init(data.availableMinLevel, data.availableMaxLevel, data.Current.level, static level => "COM193".GetML($"{level}"));
        btnEnter.active = true;
    }

    public override void OnClose()
    {
        App.SceneLoaded -= OnSceneLoaded;
        base.OnClose();
    }

    public void OnChangeLevel(int level)
    {
        _data.SetCurrent(level);
        Draw();
    }

    public void OnChangeLevelOutRange(int current, int target)
    {
        string? why = target < _data.availableMinLevel ? "FIRST_STEP_CHALLENGE"
            : target <= _data.availableMaxLevel ? null
            : _data.availableMaxLevel == _data.maxLevel ? "LAST_STEP_CHALLENGE" : "REQ_PREV_STEP_CHALLENGE";
        if (why != null) ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, why.GetML());
    }

    public void OnConfirm()
    {
        var (player, stage) = (TQRootV2.Instance.player, _data.Current);
        var cost = stage.GetCost();
        if (player.HasCost(cost))
        {
            TQRootV2.Instance.serverApiManager.game.ChallengeStart(stage.id, stage.level, reply => Enter(stage, reply), _ => btnEnter.Init(), _ => btnEnter.Init());
            return;
        }
        btnEnter.Init();
        if (!TQUIUtils.RedirectShop(cost.type, cost.typeValue, showNotEnoughMessage: true))
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, cost.type.GetNotEnoughMessage(cost.typeValue));
    }

    void Enter(ChallengeData stage, ResponseChallengeStart reply)
    {
        btnEnter.active = false;
        var (player, loader) = (TQRootV2.Instance.player, CampaignLoadManager.Instance!);
        loader.LoadMissionCampaign(stage.id, stage.level, _ =>
        {
            (loader.CampaignSeed, loader.CampaignToken) = (reply.body.seed, reply.body.token);
            TQLoadingLayer.Instance.Show(TQLoadingLayer.ClipType.NETWORKING, 0, LongestLoad);
            App.SceneLoaded += OnSceneLoaded;
            App.LoadScene(TQMissionCampaignScene.SCENE_NAME);
        });
        TQAppsFlyer.Create(TQAppsFlyerEventName.tq_challenge_start).Add(TQAppsFlyerEventParams.tq_id, stage.id)
            .Add(TQAppsFlyerEventParams.tq_challenge_lv, stage.level)
            .Add(TQAppsFlyerEventParams.tq_char_id, player.characters.SelectedCharacter?.characterId ?? -1);
    }

    void OnSceneLoaded(Scene scene)
    {
        if (scene.Name != TQMissionCampaignScene.SCENE_NAME) return;
        TQLoadingLayer.Instance.Hide(TQLoadingLayer.ClipType.NETWORKING, force: false);
        OnClose();
    }

    void Draw()
    {
        var stage = _data.Current;
        if (styles.TryGetValue(stage.battleCategory, out var style))
        {
            panelClip.Sprite = style.panelClipSprite;
            completeClip.Colour = style.completeClipColor;
        }
        (innerBossThumb.SpriteName, bossThumb.SpriteName) = (stage.loadingResource, stage.smallLoadingResource);
        (txtTitle.Value, txtExplain.Value) = (_data.Mode.GetStageName(), _data.Mode.GetExplain());
        DrawBoss(CharacterDataManager.Instance.FindObject(stage.GetMainBossId()));
        var challenges = TQRootV2.Instance.player.challenges;
        var record = challenges.Get(stage.id) ?? challenges.Upsert(new() { challengeId = stage.id })!;
        DrawRecord(record);
        btnEnter.Init();
    }

    void DrawBoss(CharacterData boss)
    {
        txtBossName.Value = boss.locName.GetML();
        txtBossIntro.Value = boss.locIntroduce == "" ? "" : boss.locIntroduce.GetML();
        txtBossSkills.Value = string.Join('\n', boss.GetActiveSkillDatas().Where(static skill => skill.locSkillName != "N/A")
            .Select(static skill => "<size=140%>{H12}".GetReplaceML() + skill.locSkillName.GetML() + "{/H}</size> ".GetReplaceML() + skill.locSkillExp.GetML()));
    }

    void DrawRecord(TQPlayerChallenge record)
    {
        int level = _data.currentLevel;
        cleardTag.Object.Active = record.maxLevel >= level;
        if (cleardTag.Object.Active)
        {
            cleardTag.Play("Intro");
            SoundManager.Instance?.PlayUIEffect(UIEffectType.APPEAR_POPUP);
        }
        txtSurvivors.Value = "COM72".GetML();
        record.LoadSurvivorList(loaded =>
        {
            // The answer may come when the popup is gone, or shows another level.
            if (this.Exists && _data.currentLevel == level) txtSurvivors.Value = "COM194".GetML($"{loaded.GetSurvivorCount(level)}");
        });
    }
}
