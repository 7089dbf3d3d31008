using Morvale.SpriteRenderer;

/// The picture of a card: its frame, and what lies on it.
public sealed class UISkillCard : Component
{
    static readonly Colour dimmed = new(0.5f, 0.5f, 0.5f), shadow = Colour.FromHex("46589A") with { A = 0.86f };

    public MVSpriteAtlasImageRenderer bg, icon;
    public Event onClick = new();

    /// Drawn last.
    [NotSaved] public SkillCardData? data;

    public void Draw(SkillCardData card)
    {
        data = card;
        bg.Object.Active = icon.Object.Active = true;
        bg.SpriteName = card.resourceBg;
        icon.SpriteName = card.resourceIcon;
        icon.SetNativeSize();
    }

    public void Clear() => bg.Object.Active = icon.Object.Active = false;

    public void ShowDimd() => Tint(dimmed);

    public void HideDimd() => Tint(Colour.White);

    /// Only the shape of what lies on it can be seen.
    public void Veil(bool veiled) => icon.image?.Flash = veiled ? shadow : Colour.Clear;

    public void TriggerClick() => onClick.Raise();

    void Tint(Colour colour)
    {
        bg.image?.Colour = colour;
        icon.image?.Colour = colour;
    }
}
