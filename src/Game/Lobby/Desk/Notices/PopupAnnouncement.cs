using Morvale.ObjectPooling;
using ZP.Game.Common;

/// The notice board, newest first.
public sealed class PopupAnnouncement : PopupItem
{
    const int RowsAhead = 5;

    public SceneObject listContainer;
    public Text txtEmpty;
    public UIAnnounceMentItem listItemSample;

    MVGameObjectPoolRetriver<MVGameObjectPool> itemPool = null!;

    static TQPlayer Player => TQRootV2.Instance.player;

    public override void Init() => itemPool = new(new(listItemSample.Object, RowsAhead, Object));

    public override void Dispose() => Clear();

    public void Show()
    {
        Clear();
        var announcements = Player.announcements;
        if (announcements.GetAllItems().Count == 0) return;
        txtEmpty.Object.Active = false;
        var shown = announcements.GetAllItems().Where(static one => one.isDisplayable).OrderByDescending(static one => one.startDate).ToList();
        foreach (var announcement in shown)
        {
            var row = itemPool.Pop();
            row.Active = true;
            row.MoveUnder(listContainer);
            row.Scale = Vector3.One;
            row.Get<UIAnnounceMentItem>().Draw(announcement);
        }
        announcements.ClearNewAll();
        TQPlayerLocalSavedDataSet.GetInstance().UpdateAnnouncement(shown);
    }

    public override void OnClose() => base.OnClose();

    void Clear()
    {
        itemPool.Retrive();
        txtEmpty.Object.Active = true;
    }
}
