namespace Engine;

public sealed partial class SceneObject
{
    /// Gives the object a rectangle, so that a layout places it.
    public Box MakeBox()
    {
        if (Box != null) return Box;
        Box = new(this);
        Changed();
        return Box;
    }

    partial void Changed()
    {
        if (Box == null || IsTemplate) return;
        if (Parent?.Box is { } above) above.Mark();
        else Box.Pend();
    }

    partial void CopyBox(SceneObject from)
    {
        if (from.Box != null) Box = new(this, from.Box);
    }
}
