/*
 * Drives a clock and a gold counter from each frame, while its public methods change the numbers
 * in BadgeSampleRules.
 */
using Morvale.UI;

namespace Morvale.Debugging;

/// Tries labels out of drawn characters, and badges.
public sealed class LabelSamples : Component
{
    const int Wage = 60;

    public MVAtlasLabel clock, gold, dimmed;
    public BadgeSampleRules rules;

    float shown;

    protected override void Started() => dimmed.Dimd(true);

    protected override void Frame()
    {
        int minutes = (int)App.Clock.Now;
        // One second counts as a minute from 12:00 on, so 75 seconds read 13:15.
        clock.text = $"{minutes / 60 + 12}:{minutes % 60:00}";
        // The cap of 1 keeps a long frame from overshooting.
        shown += (rules.Gold - shown) * MathF.Min(1, App.Clock.Delta * 8);
        gold.text = MathF.Round(shown).ToString();
    }

    public void Earn() => rules.Gold += Wage;
    public void Spend() => rules.Gold = Math.Max(0, rules.Gold - Wage * 2);
    public void Read() => rules.Mails = 0;
}
