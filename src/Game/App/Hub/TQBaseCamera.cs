/// A camera with its ears.
public sealed class TQBaseCamera : Component
{
    WorldCamera? _thisCamera;
    Ears? _thisAudioListener;

    public WorldCamera Camera => _thisCamera ??= Object.Get<WorldCamera>();

    public void SetActive(bool active)
    {
        Camera.Enabled = active;
        _thisAudioListener ??= Object.Own<Ears>();
        _thisAudioListener?.Enabled = active;
    }
}
