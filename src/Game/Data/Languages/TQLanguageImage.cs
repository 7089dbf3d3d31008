using Morvale.IO;

/// Shows the picture that is meant for the player's language, as soon as that is chosen.
public sealed class TQLanguageImage : Component
{
    [Saved]
    public sealed class Info
    {
        public TQLanguageType langType;
        public Sprite? sprite;
    }

    /// For languages without a picture of their own.
    public Sprite? defaultSprite;
    public List<Info> spriteInfos = [];

    /// The image takes each picture's own size.
    public bool triggerSetNativeSizeOnChanged;

    public Picture img => field ??= Object.Get<Picture>();

    public void OnChangedLanguage(TQLanguageType language) =>
        ChangeSprite(spriteInfos.Find(info => info.langType == language) is { } info ? info.sprite : defaultSprite);

    public void ChangeSprite(Sprite? sprite)
    {
        img.Sprite = sprite;
        if (triggerSetNativeSizeOnChanged && sprite != null) Object.Box?.SizeDelta = sprite.Size;
    }

    protected override void Started()
    {
        OnChangedLanguage(MVLocalDataManager.GetLanguageType());
        MVLocalDataManager.onChangedLanguageType += OnChangedLanguage;
    }

    protected override void Destroyed() => MVLocalDataManager.onChangedLanguageType -= OnChangedLanguage;
}
