/// The rarity of a card: its name and its colours.
public sealed class UISkillCardTierTagView : Component
{
    public static readonly Colour[] tierColors = [Rgb(195, 195, 195), Rgb(49, 93, 255), Rgb(203, 35, 255), Rgb(255, 91, 32)];
    public static readonly Colour[] tierColorsShadow = [Rgb(0, 0, 0), Rgb(0, 35, 255), Rgb(190, 0, 255), Rgb(255, 51, 0)];

    public SceneObject? common, rare, epic, legendary;

    public void Draw(int tier)
    {
        common?.Active = tier == 1;
        rare?.Active = tier == 2;
        epic?.Active = tier == 3;
        legendary?.Active = tier == 4;
    }

    public static string GetLabel(int tier) => $"CARD_TIER_{tier}".GetML();

    /// With the word for a card.
    public static string GetName(int tier) => $"CARD_NAME_TIER_{tier}".GetML();

    public static Colour GetColor(int tier) => Of(tierColors, tier);

    public static Colour GetShadowColor(int tier) => Of(tierColorsShadow, tier);

    /// What is rarer than the last is coloured like it.
    static Colour Of(Colour[] colours, int tier) => colours[Math.Clamp(tier - 1, 0, colours.Length - 1)];

    static Colour Rgb(int r, int g, int b) => new(r / 255f, g / 255f, b / 255f);
}
