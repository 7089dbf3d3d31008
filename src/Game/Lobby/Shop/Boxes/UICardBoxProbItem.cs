using System.Globalization;

/// Cards of one tier. The chance is in percent.
public sealed class UICardBoxProbItemData(string title, IEnumerable<string> message, int tier, float prob) : UISectionViewData(title, message)
{
    public int tier = tier;
    public float prob = prob;
}

public sealed class UICardBoxProbItem : UISectionView
{
    public UISkillCardTierTagView tierView;
    public Text txtProb;

    public override void Draw(UISectionViewData data)
    {
        base.Draw(data);
        if (data is not UICardBoxProbItemData cards) return;
        tierView.Draw(cards.tier);
        txtProb.Value = string.Format(CultureInfo.InvariantCulture, "<size=70%>≈</size>{0:0.##}%", MathF.Round(cards.prob, 3));
    }
}

/// One card, its chance, and whether that is more than an even share. All of it travels as one text.
public sealed class UICardBoxProbItemContent : UISectionViewContent
{
    public Picture bg;
    public UISkillCard cardIcon;
    public Text txtProb;
    public Colour labelColorDefault = Colour.White;

    /// Of what is likelier than others of its tier.
    public Colour LabelColorStrong = new(1, 235 / 255f, 4 / 255f);

    /// Of even and odd lines.
    public Colour bg0 = Colour.White, bg1 = Colour.White;

    [NotSaved] public int cardId;

    public override void Draw(int index, string message)
    {
        DecodeMessage(message, out cardId, out string label, out float prob, out float avg);
        txtLabel.Value = label;
        bg.Colour = index % 2 == 0 ? bg0 : bg1;
        if (SkillCardDataManager.Instance.ContainsObject(cardId)) cardIcon.Draw(SkillCardDataManager.Instance.FindObject(cardId));
        else cardIcon.Clear();
        txtProb.Value = Percent(prob);
        txtLabel.Colour = txtProb.Colour = avg < prob && Percent(avg) != txtProb.Value ? LabelColorStrong : labelColorDefault;
    }

    public void OnTooltip() => TQTooltipManager.Instance.Show(new TQTooltipSkillCard.Option { eventTarget = cardIcon.Object, cardId = cardId }, verticalBaseTop: true);

    public static string EncodeMessage(int cardId, string label, float prob, float avg) =>
        string.Create(CultureInfo.InvariantCulture, $"{cardId}|{label}|{prob}|{avg}");

    /// What cannot be read is card 0 without a chance.
    public static void DecodeMessage(string text, out int cardId, out string label, out float prob, out float avg)
    {
        string[] parts = text.Split('|');
        if (!int.TryParse(parts[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out cardId)) cardId = 0;
        label = parts.Length > 1 ? parts[1] : "";
        if (parts.Length < 3 || !Read(parts[2], out prob)) prob = 0;
        if (parts.Length < 4 || !Read(parts[3], out avg)) avg = -1;
    }

    static bool Read(string text, out float value) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    static string Percent(float value) => string.Format(CultureInfo.InvariantCulture, "{0:0.###}%", MathF.Round(value, 3));
}
