using Morvale.SpriteRenderer;
using Morvale.UI;

/// A night in the list, behind a shutter until it is open.
public sealed class UICampaignItem : MVListItem, IMain
{
    static readonly Colour held = new(0.5f, 0.5f, 0.5f);

    public SceneObject container, coverLock;
    public UIRewardView victoryReward;
    public MVAtlasLabel txtDay;
    public MVSpriteAtlasImageRenderer thumb;
    public UITutorialMarker tutorialMarker;
    public SceneObject? defaultHeader, defaultCover, tutorialHeader, tutorialCover, introHeader, introCover, tagComingSoon;

    /// Below the shutter: the feet of who waits there, and eyes that look out beside them.
    public Picture? feet, eyes;

    /// Units by which the eyes are further along from night to night.
    public float eyesStep = 83, eyesRange = 300;

    /// The Hearts that it costs.
    public SceneObject? price;
    public Text? txtPrice;

    /// Round the night that is to be played now.
    public SceneObject? next;

    /// One for each part of the story; later parts look like the last.
    public List<UICampaignItemStyle> styles = [];
    public List<Picture> styleTargetLeftColor = [], styleTargetLeftDimd = [], styleTargetTape = [], styleTargetRightColor = [], styleTargetRightDimd = [];

    public bool IsMain => next is { Active: true };

    UICampaignData? Data => _data as UICampaignData;

    protected override void Frame() => Follow();

    public override void DrawItem(bool selected)
    {
        if (Data is not { } data) { ClearItem(); return; }
        coverLock.Active = true;
        int playable = UILayerCampaign.GetNextCampaignId();
        if (data.info.id > playable) victoryReward.Clear();
        else victoryReward.Draw(data.info.id == playable ? [data.info.firstVictoryRewardId, data.info.victoryRewardId] : (int[])[data.info.victoryRewardId]);
        if (styles.Count > 0) Wear(styles[Math.Clamp(data.part - 1, 0, styles.Count - 1)]);
        var mode = data.info.GetMode();
        ShowHeader(mode);
        txtDay.text = mode is CampaignBasicData.Mode.TUTORIAL or CampaignBasicData.Mode.CHAPTER_INTRO ? "" : $"{data.info.GetStageNo()}";
        tagComingSoon?.Active = data.isComingSoon;
        next?.Active = data.info.id == playable && !data.isComingSoon;
        price?.Active = data.isOpen && !data.isComingSoon;
        txtPrice?.Value = $"{data.info.reqStamina}";
        container.Position = Vector3.Zero;
        (thumb.visible, thumb.SpriteName) = (true, data.info.stageThumbName);
        Shade(Colour.White);
        tutorialMarker.value = data.info.id;
        Peep(data.info);
        Follow();
    }

    public override void ClearItem()
    {
        ShowHeader(CampaignBasicData.Mode.CAMPAIGN);
        coverLock.Active = true;
        victoryReward.Clear();
        txtDay.text = "";
        tagComingSoon?.Active = false;
        next?.Active = false;
        price?.Active = false;
        thumb.visible = false;
        container.Position = Vector3.Zero;
    }

    public override void OnPointerDown(Touch touch)
    {
        base.OnPointerDown(touch);
        Shade(held);
    }

    public override void OnPointerUp(Touch touch)
    {
        base.OnPointerUp(touch);
        Shade(Colour.White);
    }

    void Peep(CampaignData night)
    {
        var monsters = CharacterDataManager.Instance;
        feet?.Sprite = monsters.ContainsObject(night.mainBossId) ? App.Atlases.Find(monsters.FindObject(night.mainBossId).loadingResource) : null;
        feet?.Enabled = feet.Sprite != null;
        eyes?.Object.Position.X = night.id * eyesStep % eyesRange - eyesRange / 2;
    }

    void Follow()
    {
        if (Data is not { } data) return;
        if (data.isEntering) container.Position = new(data.enterCurrentValue, coverLock.Position.Y, 0);
        coverLock.Position.X = data.isOpen ? data.tweenCurrentValue : 0;
    }

    void ShowHeader(CampaignBasicData.Mode mode)
    {
        bool lesson = mode == CampaignBasicData.Mode.TUTORIAL, story = mode == CampaignBasicData.Mode.CHAPTER_INTRO;
        defaultHeader?.Active = !lesson && !story;
        defaultCover?.Active = !lesson && !story;
        tutorialHeader?.Active = lesson;
        tutorialCover?.Active = lesson;
        introHeader?.Active = story;
        introCover?.Active = story;
    }

    void Wear(UICampaignItemStyle style)
    {
        Dress(styleTargetLeftColor, style.leftColor);
        Dress(styleTargetLeftDimd, style.leftDimd);
        Dress(styleTargetTape, style.tape);
        Dress(styleTargetRightColor, style.rightColor);
        Dress(styleTargetRightDimd, style.rightDimd);

        static void Dress(List<Picture> targets, Sprite? sprite)
        {
            if (sprite == null) return;
            foreach (var target in targets) target.Sprite = sprite;
        }
    }

    void Shade(Colour colour)
    {
        if (thumb.image is { } image) image.Colour = colour;
    }
}

/// What a part of the story looks like. Without a drawing that piece stays as it is.
[Saved]
public sealed class UICampaignItemStyle
{
    public Sprite? leftColor, leftDimd, tape, rightColor, rightDimd;
}
