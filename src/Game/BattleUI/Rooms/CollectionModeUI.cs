using Morvale.SpriteRenderer;

/// Before the monsters come, in rooms where one collects: the time, the orb that was touched, and what is collected already.
public sealed class CollectionModeUI : Component
{
    /// Seconds in which the head and the details come and go.
    const float HeaderTime = 0.3f, DetailIn = 0.2f, DetailOut = 0.1f;

    public Group header;
    public Text txtRoomNo, txtTimerMin, txtTimerSec;

    public Group detailContainer;
    public UIOrbIcon.RaritySprites detailBandTypes = [];
    public Picture detailBand;
    public MVSpriteAtlasImageRenderer thumbnail;
    public Text orbTitle, orbDesc;

    /// Seen while the touched orb can be had.
    public SceneObject btnPickupOrbEffect;
    public Picture btnPickupOrb;
    public Colour colorPickable = Colour.White, colorPickableNot = new(0.5f, 0.5f, 0.5f);

    public UIPlayerOrbView collectedOrbs;

    BattlePlayer? player;
    int shownTime = -1;

    public bool IsShow { get; private set; }

    /// The one that was touched; -1: none.
    public int OrbObjectID { get; private set; } = -1;

    OrbObject? Touched => OrbObjectID == -1 ? null : player?.linkedBattle?.orbManager.FindObject(OrbObjectID);

    public void Show(BattlePlayer side)
    {
        (IsShow, player, Object.Active) = (true, side, true);
        collectedOrbs.Draw(side, false);
        header.Object.Active = false;
        ShowOrHideDetail(-1);
    }

    public void Hide() => (IsShow, player, Object.Active) = (false, null, false);

    public void ShowHeader()
    {
        header.Object.Active = true;
        App.Tweens.StopAll(header);
        header.Alpha = 0;
        App.Tweens.Fade(header, 1, HeaderTime);
        txtRoomNo.Value = IBattleRoom.Instance.selectedCampaignData is { } stage ? $"#{stage.stageNo}" : "";
        DrawTimer();
    }

    protected override void Frame() => DrawTimer();

    public void ShowOrHideDetail(int orbObjectId)
    {
        if (player == null) return;
        OrbObjectID = orbObjectId;
        var orb = Touched is { orbData: not null, IsActivatedOrb: true } touched ? touched : null;
        SetDetail(orb?.orbData);
        bool canHave = orb?.CanObtain(player) == true;
        btnPickupOrb.Colour = canHave ? colorPickable : colorPickableNot;
        btnPickupOrbEffect.Active = canHave;
    }

    public void RefreshObtainOrbUI()
    {
        if (player != null) collectedOrbs.Draw(player, true);
    }

    public void ObtainOrb()
    {
        if (player is not { linkedBattle: { } battle }) return;
        string? missing = Touched is not { orbData: { } row } orb ? "MULTI_GET_ORB_FAIL03" // also one that is gone since
            : !orb.CanObtain(player) ? "MULTI_GET_ORB_FAIL02"
            : !orb.IsActivatedOrb ? "MULTI_GET_ORB_FAIL03"
            : !player.CanObtainOrb(row.orbCost) ? "MULTI_GET_ORB_FAIL01" : null;
        if (missing == null) battle.HittedOrbEvent(battle.MainPlayerID, OrbObjectID);
        else ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, missing.GetML());
        SoundManager.Instance?.PlayUIEffect(missing == null ? UIEffectType.PICKUP_ORB : UIEffectType.PICKUP_ORB_CANT);
    }

    void SetDetail(OrbData? row)
    {
        App.Tweens.StopAll(detailContainer);
        if (row == null)
        {
            App.Tweens.Fade(detailContainer, 0, DetailOut).Then(() => detailContainer.Object.Active = false);
            return;
        }
        detailContainer.Object.Active = true;
        App.Tweens.Fade(detailContainer, 1, DetailIn);
        thumbnail.SpriteName = row.resourceName;
        detailBand.Sprite = detailBandTypes.GetValueOrDefault(row.orbColor);
        (orbTitle.Value, orbDesc.Value) = (row.GetName(), row.GetDescription());
    }

    /// The time to collect, then that of the battle.
    void DrawTimer()
    {
        int remain = player?.linkedBattle?.GetReaminTime() ?? 0, longest = player?.linkedBattle?.GetMaxTime() ?? 0;
        int time = remain > longest ? remain - longest : Math.Max(0, remain);
        if (time == shownTime) return;
        shownTime = time;
        (txtTimerMin.Value, txtTimerSec.Value) = ($"{time / 60:00}", $"{time % 60:00}");
    }
}
