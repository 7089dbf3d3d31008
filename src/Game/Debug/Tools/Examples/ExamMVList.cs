/*
 * Shows one set of labelled rows in a horizontal and a vertical list. ExamMVListRuntime builds the
 * rows and hands them to both lists, whose items draw the label and colour the background by
 * selection. Scrolling goes to both lists with the same index, so they stay comparable.
 */
using Morvale.UI;

namespace Morvale.Examples;

public sealed class ExamMVListData
{
    public string label = "";
}

public sealed class ExamMVListItem : MVListItemBase<ExamMVListData>
{
    static readonly Colour chosen = new(0, 1, 0);

    public Picture background;
    public Text label;

    public override void DrawItem(bool selected) => (label.Value, background.Colour) = (GetData()!.label, selected ? chosen : Colour.White);

    /// <summary>
    /// Undoes both things that DrawItem sets, so neither an old label nor the chosen colour is left
    /// behind.
    /// </summary>
    public override void ClearItem() => (label.Value, background.Colour) = ("", Colour.White);
}

public sealed class ExamMVListEvent : MVListBaseEvent<ExamMVListData>;

public sealed class ExamMVList : MVListBase<ExamMVListData, ExamMVListItem, ExamMVListEvent>;

/// The same rows in two lists, one along each way.
public sealed class ExamMVListRuntime : Component
{
    public ExamMVList listHorizontal, listVertical;
    public int dataCount = 4, scrollToIndex = 10, scrollToRandom = 10;

    protected override void Started() => UpdateData();

    public void UpdateData()
    {
        // Both lists get this same List object and the same row objects, so a changed row is
        // changed for both.
        var rows = Enumerable.Range(0, dataCount).Select(static index => new ExamMVListData { label = $"Item. {index}" }).ToList();
        listHorizontal.SetData(rows);
        listVertical.SetData(rows);
    }

    public void ScrollToIndex() => ScrollTo(scrollToIndex);

    /// <summary>
    /// Keeps the drawn index in the field. With dataCount 4 it is 0 to 3; with 0 it is 0, and a
    /// negative count throws.
    /// </summary>
    public void ScrollToRandom() => ScrollTo(scrollToRandom = Random.Shared.Next(dataCount));

    public void OnSelectItem(MVListBase<ExamMVListData> list, MVListItemBase<ExamMVListData>? item) =>
        Log.Info($"By List: {list.Object.Name}\n - Selected Item: {item?.GetData()?.label}");

    void ScrollTo(int index)
    {
        listHorizontal.ScrollTo(index);
        listVertical.ScrollTo(index);
    }
}
