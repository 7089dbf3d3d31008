namespace ZP.Game.Common;

/// Everything that the dispatcher can drive.
public interface IUpdateableObject
{
    /// Time: elapsed seconds, as the calling set defines them.
    void OnUpdate(float time);
}

/// A scene component that can be driven. It registers in its own set-up and deregisters in its own disposal.
public abstract class UpdateableMonoScript : Component, IUpdateableObject
{
    public virtual void OnUpdate(float time) { }
}
