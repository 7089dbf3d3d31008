/// A patient's picture with name and level, on one of several backgrounds.
public sealed class UICharacterThumb : Component
{
    /// Seconds that the flash stays, and then takes to go.
    const float SpotStay = 0.1f, SpotFade = 0.04f;

    /// Shown while nobody is there.
    public Picture thumb;
    public MVSpriteAtlasImageRenderer character, characterOverlap;
    public Picture cover, spot;
    public SceneObject footer, levelContainer;
    public Text txtLv, txtCharName;

    /// Of the overlap.
    public Colour activeColor = Colour.White.Fade(0.25f), dimdColor = Colour.White;

    public Sprite[] backgroundSprites = [];
    public Picture background;

    /// One for each background.
    public Picture[] decos = [];

    /// <summary>
    /// Null after Clear, and set only once Draw has somebody to show.
    /// </summary>
    public CharacterData? data { get; private set; }

    /// <summary>
    /// Without data this ends as Clear does, and level, isDimd and charName are ignored. A level of
    /// 0 or less hides the level label, and an empty charName falls back to the character's own
    /// localised name.
    /// </summary>
    public void Draw(CharacterData? data, int styleIndex, int level, bool isDimd, string? charName = null)
    {
        if (data == null)
        {
            Clear(styleIndex);
            return;
        }
        this.data = data;
        SetStyle(styleIndex);
        // Comes before the footer is switched on below: a flash that is still running has hidden
        // it, and its remaining steps must not act on the new picture.
        StopSpot();
        thumb.Enabled = false;
        character.Object.Active = characterOverlap.Object.Active = true;
        character.SpriteName = data.thumbName;
        characterOverlap.SpriteName = data.thumbName + "_b";
        characterOverlap.image!.Colour = isDimd ? dimdColor : activeColor;
        cover.Enabled = isDimd;
        footer.Active = true;
        levelContainer.Active = level > 0;
        if (level > 0) txtLv.Value = LevelOf(data.id, level);
        txtCharName.Value = string.IsNullOrEmpty(charName) ? data.locName.GetML() : charName;
    }

    public void Clear(int styleIndex)
    {
        data = null;
        SetStyle(styleIndex);
        StopSpot();
        thumb.Enabled = true;
        character.Object.Active = characterOverlap.Object.Active = false;
        cover.Enabled = footer.Active = false;
    }

    public void SetStyle(int styleIndex)
    {
        // The index wraps, so with 3 sprites style 5 takes sprite 2. It must not be negative, as
        // the remainder would be too. The length check avoids dividing by zero.
        if (backgroundSprites.Length > 0) background.Sprite = backgroundSprites[styleIndex % backgroundSprites.Length];
        for (int i = 0; i < decos.Length; i++) decos[i].Enabled = i == styleIndex % decos.Length;
    }

    /// A flash, for somebody who was just chosen.
    public void Spot()
    {
        // Ends an earlier flash first, so that two tweens never work on the same picture.
        StopSpot();
        footer.Active = false;
        (spot.Enabled, spot.Colour) = (true, Colour.White);
        // The footer hidden above comes back through the First callback, and the picture is
        // switched off only after the fade. StopSpot brings no footer back, so whoever calls it
        // has to set the footer.
        App.Tweens.Colour(spot, Colour.White.Fade(0), SpotFade).After(SpotStay).First(() => footer.Active = true).Then(() => spot.Enabled = false);
    }

    void StopSpot()
    {
        App.Tweens.StopAll(spot);
        spot.Enabled = false;
    }

    /// <summary>
    /// Only a record that exists and has no next skill gets the maximum label. Where no record is
    /// found the pattern fails, and the ordinary label is used.
    /// </summary>
    static string LevelOf(int characterId, int level) =>
        (CharacterSkillDataManager.Instance.GetData(characterId, level) is { hasNextSkill: false } ? "CHARACTER_LEVEL_MAX" : "CHARACTER_LEVEL").GetML($"{level}");
}
