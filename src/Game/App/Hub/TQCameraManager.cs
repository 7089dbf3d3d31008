using Morvale.Templates;

/// Owns the cameras.
public sealed class TQCameraManager : MonoSingleton<TQCameraManager>
{
    public TQBaseCamera? battleCamera;

    /// None where no scene has given one.
    public WorldCamera? BattleCamera => battleCamera?.Camera;
}
