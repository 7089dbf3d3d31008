namespace Engine;

/// Settings of a whole subtree.
public sealed class Group : Component, IFades
{
    [Saved] float alpha = 1;
    [Saved] bool hears = true, solid = true, grey, whole;

    long startledUntil;

    public float Alpha { get => alpha; set => alpha = value; }

    /// Its objects hear the pointer. Those that do not still cover what lies below.
    public bool Hears { get => hears && !IsStartling; set => hears = value; }

    /// It has just come under the player's hand.
    public bool IsStartling => startledUntil > 0 && App.Clock.Frames < startledUntil;

    /// It covers what lies below. Otherwise the pointer goes through all of it.
    public bool Solid { get => solid; set => solid = value; }

    public bool Grey { get => grey; set => grey = value; }

    /// Fades as one picture. Needed where parts overlap and would shine through each other; costs a render target meanwhile.
    public bool Whole { get => whole; set => whole = value; }

    /// For so many seconds, a press was still meant for what was there before. Counted in frames, or a slow machine would change how a battle goes.
    public void Startle(double seconds) => startledUntil = seconds > 0 ? App.Clock.Frames + (long)Math.Ceiling(seconds * App.Clock.Rate) : 0;

    /// The picture of the subtree, in the frame for which it was drawn.
    internal Texture? Layer;
    internal long LayerFrame;

    protected override void Hidden() => DropLayer();

    internal void DropLayer()
    {
        Layer?.Dispose();
        Layer = null;
    }
}

/// Shows of its subtree only what lies inside its object's rectangle. Always upright: bake round or turned frames into art.
public sealed class Mask : Component
{
    [Saved] float overX, overY;

    /// Units by which contents may stick out at either side, such as badges.
    public float OverX { get => overX; set => overX = value; }

    /// The same above and below.
    public float OverY { get => overY; set => overY = value; }
}
