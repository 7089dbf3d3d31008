/*
 * Builds one list out of four tables, with a picture and a name in two languages for each entry.
 * Started loads the tables and Fill does the rest: it sets up two language managers side by side,
 * gathers the entries table by table and gives them to the list on the same object. GalleryBookRow
 * draws whichever entry it holds as its data.
 */
using Morvale.UI;

namespace Morvale.Debugging;

/// Every gadget, monster, patient, card and dream of the tables, with its name in English and Korean.
public sealed class GalleryBook : Component
{
    public sealed record Entry(string Sprite, string English, string Korean);

    protected override void Started() => Object.Add<TQGameDataManager_Local>().LoadData(Fill);

    void Fill()
    {
        var (english, korean) = (Speak(TQLanguageType.EN), Speak(TQLanguageType.KO));
        var entries = new List<object>();
        void Add(string sprite, string name)
        {
            // What has no picture in the atlases is left out, so a row can count on finding its
            // sprite.
            if (App.Atlases.Has(sprite)) entries.Add(new Entry(sprite, english.GetMessage(name), korean.GetMessage(name)));
        }
        foreach (var one in CharacterDataManager.Instance.GetAllObjects()) Add(one.thumbName, one.locName);
        foreach (var one in SkillCardDataManager.Instance.GetAllObjects()) Add(one.resourceIcon, one.locName);
        foreach (var one in OrbDataManager.Instance.GetAllObjects()) Add(one.uiResourceName, one.locOrbNameId);
        foreach (var one in TowerDataManager.Instance.GetAllObjects()) Add(one.uiResource, one.locName);
        Object.Get<MVListBase<object>>().SetData(entries);
    }

    TQLanguageManager Speak(TQLanguageType language)
    {
        var speaker = Object.Add<TQLanguageManager_Local>();
        // Fill reads messages straight after this and no callback is given, so the language has to
        // be there when Load returns.
        speaker.Load(language, null);
        return speaker;
    }
}

public sealed class GalleryBookRow : MVListItem
{
    public Picture picture;
    public Text txtEnglish, txtKorean;

    public override void DrawItem(bool selected)
    {
        var entry = (GalleryBook.Entry)_data!;
        picture.Sprite = App.Atlases.Find(entry.Sprite);
        (txtEnglish.Value, txtKorean.Value) = (entry.English, entry.Korean);
    }

    public override void ClearItem() => (txtEnglish.Value, txtKorean.Value) = ("", "");
}
