using ZP.Game.Common;

/// A popup to try. Each opens another one over itself.
public abstract class PopupSample : PopupItem
{
    public override void Init() { }

    public override void Dispose() { }

    public void OpenA() => PopupManager.Instance.OpenPopup<PopupSampleA>();
    public void OpenB() => PopupManager.Instance.OpenPopup<PopupSampleB>();
    public void OpenC() => PopupManager.Instance.OpenPopup<PopupSampleC>();
}

/// Is there at once.
public sealed class PopupSampleA : PopupSample;

/// Bounces.
public sealed class PopupSampleB : PopupSample;

/// Slides, and stays when somebody touches beside it.
public sealed class PopupSampleC : PopupSample
{
    public override bool isCloseableFromOutSideClick => false;
}
