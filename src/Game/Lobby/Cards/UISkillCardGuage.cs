using TQ.Player;

/// How many spare copies of a card there are, against what its next level takes.
public sealed class UISkillCardGuage : Component
{
    public UIProgressBar guage;
    public List<Picture> guageColorTargets = [];

    /// Tells by its colour that there are too few.
    public bool accentRequirement;

    public Colour accentRequirementColor = new(1, 0.31764707f, 0.31764707f);
    public Colour guageColorActive = new(0.7921569f, 0.7921569f, 0.7921569f), guageColorDeactive = new(0.3882353f, 0.3882353f, 0.3882353f);

    public void Draw(TQPlayerSkillCard card)
    {
        int required = card.requiredCardCount, owned = card.hasCardCount;
        Draw(owned, required);
        Tint(card.level <= 0 && owned < required ? guageColorDeactive : guageColorActive);
    }

    /// Of a card that nobody has.
    public void Draw(SkillCardData card)
    {
        Draw(0, SkillCardTierDataManager.Instance.FindObject(card.tier, 0).nextReqCardCount);
        Tint(guageColorDeactive);
    }

    public void Show() => guage.Object.Active = true;

    public void Hide() => guage.Object.Active = false;

    public void Clear() => (guage.progress, guage.text) = (0, "");

    void Draw(int owned, int required)
    {
        guage.progress = required > 0 ? (float)owned / required : 1;
        guage.text = required <= 0 ? $"{owned}"
            : accentRequirement && owned < required ? $"<color=#{Hex(accentRequirementColor)}>{owned}</color> <color=#CDCDCD>/ {required}</color>"
            : $"{owned} <color=#CDCDCD>/ {required}</color>";
    }

    void Tint(Colour colour)
    {
        foreach (var target in guageColorTargets) target.Colour = colour;
    }

    static string Hex(Colour colour) => $"{Part(colour.R):X2}{Part(colour.G):X2}{Part(colour.B):X2}";

    static int Part(float part) => (int)MathF.Round(part * 255);
}
