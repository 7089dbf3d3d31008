using Morvale.SpriteRenderer;
using ZP.Game.Common;

/// The ward of a room. In rooms of one's own the master leafs through all of them.
public sealed class UISelectMap : Component
{
    /// Of the screen's flash when another ward comes.
    const float FlashTime = 0.5f, FlashWeight = 0.5f;

    public Text txtScenarioName;
    public UIBattlePlayTypeTagView battlePlayTypeTagView;
    public SceneObject frameContainer;
    public MVSpriteAtlasImageRenderer bannerThumb;
    public Vector3 bannerThumbDefaultPos;
    public UIDrift bannerThumbTween;

    /// To the wards before and after.
    public List<SceneObject> arrows = [];

    /// Seen in rooms for practice.
    public SceneObject freeMark;
    public MVSpriteAtlasImageRenderer miniMapThumb;

    TQMultiScenarioChecker scenarioChecker;

    public MultiPlayCampaignData? selectedData { get; private set; }

    static TQRoomManager Room => TQRoomManager.Instance!;

    static bool CanChoose => Room.reqType != MultiPlayRoomReq.PUBLIC && Room.Relay.IsMaster;

    public void Setup()
    {
        scenarioChecker = new(Room.reqType == MultiPlayRoomReq.CREATE_FREE);
        bannerThumb.Object.Position = bannerThumb.Object.Position with { X = bannerThumbDefaultPos.X, Y = bannerThumbDefaultPos.Y };
        bannerThumbTween.Begin(bannerThumbDefaultPos with { X = -bannerThumbDefaultPos.X });
        Room.OnChangeScenarioIdEvent = OnRoomPropertyChange;
        RedrawArrows();
        freeMark.Active = Room.isFreeRoom;
        selectedData = MultiPlayCampaignDataManager.Instance.FindObject(Room.Relay.GetRoomProperty(RoomProperty.Ward, 0));
        Draw();
    }

    public void Dispose()
    {
        selectedData = null;
        TQRoomManager.Instance?.OnChangeScenarioIdEvent = null;
    }

    public void OnMasterClientSwitched() => RedrawArrows();

    public void NextMap() => Choose(next: true);
    public void PrevMap() => Choose(next: false);

    public void OnRoomPropertyChange(int scenarioId)
    {
        Room.selectedCampaignData = selectedData = MultiPlayCampaignDataManager.Instance.FindObject(scenarioId);
        Draw();
    }

    public void ShowMapPreview()
    {
        if (selectedData is { } ward) PopupManager.Instance.OpenPopup<PopupMultiMinimap>().Show(ward.id);
    }

    /// All members hear of it from the room, the master too.
    void Choose(bool next)
    {
        if (!CanChoose || selectedData is not { } ward) return;
        Room.Relay.SetRoomProperties(new() { [RoomProperty.Ward] = (next ? scenarioChecker.GetNextData(ward) : scenarioChecker.GetPrevData(ward)).id });
    }

    void RedrawArrows()
    {
        foreach (var arrow in arrows) arrow.Active = CanChoose;
    }

    void Draw()
    {
        var ward = selectedData!;
        txtScenarioName.Value = ward.GetStageName();
        (bannerThumb.SpriteName, miniMapThumb.SpriteName) = (ward.resThumbnail, ward.resMinimap);
        battlePlayTypeTagView.Draw(ward);
        App.Only<Morvale.TQ.TQManager>()?.PostProccessManager.Flash(FlashTime, FlashWeight);
    }
}

/// Lets its object float to a place and back, for as long as it is seen.
public sealed class UIDrift : Component
{
    /// One way.
    public float seconds = 9;

    public void Begin(Vector3 end)
    {
        App.Tweens.StopAll(Object);
        App.Tweens.Move(Object, end, seconds).By(Ease.InOutSine).Repeat(swing: true);
    }
}
