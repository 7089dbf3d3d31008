namespace Morvale.TQ;

/// A flash over everything, which fades in real time: it covers the change of a scene.
public sealed class TQPostProccessManager : Component
{
    public float effectFlashVolumeDurationSec = 0.5f, effectFlashVolumeStartWeight = 1;

    ScreenEffect _effectFlashVolume = null!;

    /// Real time, in seconds.
    double effectVolumeFadeOutTimeStart;

    /// Seconds.
    public float EffectRemainTime => MathF.Max(0, effectFlashVolumeDurationSec - Passed);

    float Passed => (float)(App.Clock.Real - effectVolumeFadeOutTimeStart);

    protected override void Created()
    {
        _effectFlashVolume = Object.Get<ScreenEffect>();
        _effectFlashVolume.Enabled = false;
    }

    protected override void Frame()
    {
        if (!_effectFlashVolume.Enabled) return;
        float left = effectFlashVolumeDurationSec > 0 ? 1 - Math.Clamp(Passed / effectFlashVolumeDurationSec, 0, 1) : 0;
        _effectFlashVolume.Weight = effectFlashVolumeStartWeight * left;
        if (_effectFlashVolume.Weight <= 0) _effectFlashVolume.Enabled = false;
    }

    public void Flash(float effectDurationSec = 0.5f, float startWeight = 1)
    {
        (effectFlashVolumeDurationSec, effectFlashVolumeStartWeight) = (effectDurationSec, startWeight);
        effectVolumeFadeOutTimeStart = App.Clock.Real;
        (_effectFlashVolume.Enabled, _effectFlashVolume.Weight) = (true, startWeight);
    }
}
