using Morvale.UI;

namespace Morvale.Debugging;

/// Fills the list on its own object with patients, by number.
public sealed class GalleryPatients : Component
{
    public int count;

    protected override void Started() => Object.Get<MVListBase<object>>().SetData([.. Enumerable.Range(1, count).Select(number => (object)number)]);
}

public sealed class GalleryRow : MVListItem
{
    public Text txtName;
    public Text? txtNote;
    public SceneObject chosen;

    protected override void Created() => chosen.Active = false;

    public override void DrawItem(bool selected)
    {
        int number = (int)_data!;
        txtName.Value = "GALLERY_ROW".GetML($"{number}");
        txtNote?.Value = string.Join(' ', Enumerable.Repeat("GALLERY_NOTE".GetML(), 1 + number * 7 % 5));
        chosen.Active = selected;
    }

    public override void ClearItem()
    {
        txtName.Value = "";
        txtNote?.Value = "";
        chosen.Active = false;
    }
}

/// Rows as long as their notes.
public sealed class GalleryNotes : MVFlexibleListBase<object, MVListItem, MVListEvent>;
