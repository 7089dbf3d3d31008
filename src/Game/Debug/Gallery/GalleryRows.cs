/*
 * Fills a list with the numbers from 1 to count and draws them as rows. The number alone decides
 * name, face and length of the note, so a row can be cleared and drawn again for another one.
 */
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
    static readonly string[] patients = ["pip", "mabel", "bomi", "wren", "okoro", "gus", "tilda", "edgar"];

    public Text txtName;
    public Text? txtNote;
    public Picture? face;
    public SceneObject chosen;

    protected override void Created() => chosen.Active = false;

    public override void DrawItem(bool selected)
    {
        int number = (int)_data!;
        txtName.Value = "GALLERY_ROW".GetML($"{number}");
        // The faces come round every eight numbers: 1 is mabel, 8 is pip, 9 is mabel again.
        face?.Sprite = App.Atlases.Find("small_" + patients[number % patients.Length]);
        // One to five copies of the note, for rows of different length: number 1 gives 1 + 7 % 5 =
        // 3, number 5 gives 1 + 35 % 5 = 1.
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
