namespace Engine;

public sealed partial class SceneObject
{
    /// This object's copy, while a tree is being cloned.
    internal SceneObject? Twin;

    /// A copy of this tree under a parent, or at the top of the scene. Saved fields and the prefab's listeners go along.
    public SceneObject Clone(SceneObject? parent = null) => Cloner.Copy(this, parent, parent?.IsTemplate ?? false);

    /// A copy that never runs, to clone from.
    internal SceneObject CloneAsTemplate() => Cloner.Copy(this, null, template: true);

    internal void Place(SceneObject? parent) => Attach(parent);

    internal void PlaceUnder(SceneObject parent)
    {
        Parent = parent;
        parent.children.Add(this);
    }

    internal void CopyLooks(SceneObject from)
    {
        Position = from.Position;
        Scale = from.Scale;
        Angle = from.Angle;
        Rest = from.Rest;
        Active = from.Active;
        CopyBox(from);
    }

    /// The layout copies what it keeps of an object.
    partial void CopyBox(SceneObject from);
}
