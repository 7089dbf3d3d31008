namespace Engine;

public sealed partial class App
{
    /// Boxes whose inside must be arranged again. A change is noted at the innermost box whose size it cannot alter.
    internal readonly List<Box> Unsettled = [];

    internal bool Settling;
}
