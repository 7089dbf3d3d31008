using Morvale.BigNumber;

/// Numbers of any size: read from text, and made from a mantissa and a power of ten.
public sealed class ExamMVBigNumber : Component
{
    public string value1 = "";

    /// The path of a text.
    public string value2 = "";

    public double fraction1, fraction2;
    public int exp1, exp2;

    [NotSaved] public MVBigNumber value1Bn = MVBigNumber.Zero, value2Bn = MVBigNumber.Zero, fraction1Bn = MVBigNumber.Zero, fraction2Bn = MVBigNumber.Zero;

    public void UpdateValue() => (value1Bn, value2Bn) = (new(value1), new(App.Assets.Load<string>(value2)?.Trim()));

    public void UpdateFractionNumber() => (fraction1Bn, fraction2Bn) = (new(fraction1, exp1), new(fraction2, exp2));
}
