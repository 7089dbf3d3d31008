using Morvale.SpriteRenderer;
using Morvale.UI;
using Morvale.Utils;
using ZP.Game.Common;

/// All shared wards, and whose turn it is.
public sealed class PopupMultiplayTimetable : PopupItem
{
    public MVList timetableList;

    public void Show(TQMultiScenarioChecker checker)
    {
        var rows = MultiPlayCampaignDataManager.Instance.GetAllObjects().ConvertAll(ward => new PopupMultiplayTimetableData(ward, checker));
        timetableList.SetData([.. rows]);
        int opened = rows.FindIndex(static row => row.IsOpened);
        if (opened < 0) return;
        Log.Info($"openedIndex: {opened}");
        timetableList.SetCurrentFirstRenderItemIndex(opened);
    }

    public void OnSelectItem(MVListBase<object> list, MVListItemBase<object>? item)
    {
        if (item?.GetData() is PopupMultiplayTimetableData { info: { } ward }) PopupManager.Instance.OpenPopup<PopupMultiMinimap>().Show(ward.id);
    }
}

public sealed class PopupMultiplayTimetableData(MultiPlayCampaignData? info, TQMultiScenarioChecker? multiScenarioChecker)
{
    public readonly MultiPlayCampaignData? info = info;
    public readonly TQMultiScenarioChecker? multiScenarioChecker = multiScenarioChecker;

    public bool IsOpened => info != null && multiScenarioChecker?.GetMultiPlayCampaignData(false) == info;

    public double GetChangeMapRemainTime(double offset) => multiScenarioChecker?.GetChangeMapRemainTime(offset) ?? 0;
}

/// One ward: open, with the time that it still is, or closed.
public sealed class PopupMultiplayTimetableItem : MVListItem
{
    public Text txtLabelShadow, txtLabel, txtRemainTime;
    public UIBattlePlayTypeTagView battlePlayTypeTagView;
    public MVSpriteAtlasImageRenderer thumb;
    public Picture labelBackground;
    public SceneObject closedCover;
    public Colour opendLabelColor = Colour.White, opendLabelBackgroundColor = Colour.White.Fade(0.3f);
    public Colour closedLabelColor = new(0.5f, 0.5f, 0.5f), closedLabelBackgroundColor = Colour.White;

    int shownTime;

    PopupMultiplayTimetableData? Row => _data as PopupMultiplayTimetableData;

    public override void DrawItem(bool selected)
    {
        var ward = Row!.info!;
        txtLabel.Value = txtLabelShadow.Value = ward.GetStageName();
        thumb.SpriteName = ward.resThumbnail;
        battlePlayTypeTagView.Draw(ward);
        shownTime = -1;
        Frame();
    }

    public override void ClearItem() { }

    protected override void Frame()
    {
        bool isOpen = Row?.IsOpened == true;
        txtLabel.Colour = thumb.image!.Colour = isOpen ? opendLabelColor : closedLabelColor;
        labelBackground.Colour = isOpen ? opendLabelBackgroundColor : closedLabelBackgroundColor;
        closedCover.Active = !isOpen;
        txtRemainTime.Object.Active = isOpen;
        if (!isOpen) return;
        int remain = (int)Row!.GetChangeMapRemainTime(0);
        if (remain == shownTime) return;
        shownTime = remain;
        txtRemainTime.Value = "COM169".GetML(MVDateUtil.RemainHourMinSecTime(remain, useChar: false, wideStyle: true));
    }
}
