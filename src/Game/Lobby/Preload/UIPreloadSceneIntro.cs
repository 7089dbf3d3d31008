/// The picture behind the start. While it plays, others are called at their moments.
public sealed class UIPreloadSceneIntro : Component
{
    public const string ANIM_STATE_NAME = "UIPreloadSceneIntroAnim";

    public sealed class TriggerInfo(float time, Action onExec)
    {
        /// Part of the whole.
        public readonly float time = time;

        public bool isTriggered { get; private set; }

        public void Exec()
        {
            if (isTriggered) return;
            isTriggered = true;
            onExec();
        }
    }

    readonly List<TriggerInfo> triggerInfo = [];

    public ClipPlayer backgroundAnimator;

    /// From 0 to 1.
    public float currentTime { get; private set; }

    protected override void Frame()
    {
        currentTime = backgroundAnimator.Progress;
        for (int i = 0; i < triggerInfo.Count; i++)
            if (triggerInfo[i].time <= currentTime) triggerInfo[i].Exec();
    }

    public void AddTriggerInfo(float normalizedTime, Action onExec) => triggerInfo.Add(new(normalizedTime, onExec));

    public void Play()
    {
        Stop();
        Resume();
    }

    public void Stop()
    {
        backgroundAnimator.Play(ANIM_STATE_NAME);
        currentTime = 0;
        Pause();
    }

    public void Pause() => backgroundAnimator.Speed = 0;

    public void Resume() => backgroundAnimator.Speed = 1;
}
