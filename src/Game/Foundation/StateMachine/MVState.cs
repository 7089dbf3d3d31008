namespace Morvale.FSM;

/// A state that lasts a number of frames and then is done.
public class MVState<T>(int totalFrames, bool isLoop, IMVStateMachine<T> owner, IMVStateHandler<T>? eventHandler) : IMVState where T : notnull
{
    readonly bool isLoop = isLoop;
    readonly int totalFrames = totalFrames;
    bool isStart, isDone;
    int currentFrame = 1;

    public virtual void Enter()
    {
        Reset();
        eventHandler?.OnEnter(owner, this);
    }

    public virtual void Execute()
    {
        if (!isStart)
        {
            (isStart, currentFrame) = (true, 1);
            eventHandler?.OnStart(owner, this);
        }
        else if (++currentFrame >= totalFrames)
        {
            (isDone, currentFrame) = (true, totalFrames);
            eventHandler?.OnEnd(owner, this);
            if (isLoop) isStart = false;
        }
        else eventHandler?.OnExecute(owner, this);
    }

    public virtual void Exit() => eventHandler?.OnExit(owner, this);

    public virtual void Reset() => (isStart, isDone, currentFrame) = (false, false, 1);

    public virtual int GetTotalFrames() => totalFrames;
    public virtual int GetCurrentFrame() => currentFrame;

    /// 0 in the first frame, 1 in the last.
    public virtual float GetFrameNomalize() => totalFrames < 2 ? 1 : (currentFrame - 1) / (float)(totalFrames - 1);

    public virtual bool IsDone() => isDone;
}
