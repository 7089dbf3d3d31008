using Morvale.Templates;

/// Owns the cameras of all scenes, and switches between the lobby's way to run and the battle's. Each may be missing where
/// nobody looks.
public sealed class TQCameraManager : MonoSingleton<TQCameraManager>
{
    public enum Mode { NONE = 0, SCENE = 1, BATTLE = 2 }

    /// Frames a second.
    const int SceneRate = 60, BattleRate = 30;

    /// A warning that is weaker cannot be seen.
    const float LeastWarning = 0.01f;

    public TQBaseCamera? sceneCamera, battleCamera;

    /// What interfaces are drawn with: their canvases take over its order.
    public Canvas? battleUICamera, popupCamera;

    /// The battle's usual colours, and those of its last minute.
    public ScreenEffect? battleCameraDefault, battleCameraWarning;

    Mode currentMode = Mode.SCENE;
    float warning;

    public Mode CurrentMode => currentMode;
    public WorldCamera? SceneCamera => sceneCamera?.Camera;
    public WorldCamera? BattleCamera => battleCamera?.Camera;
    public Canvas? BattleUICamera => battleUICamera;
    public Canvas? PopupCamera => popupCamera;

    protected override void OnAwake() => SetMode(currentMode);

    public void SetMode(Mode mode)
    {
        currentMode = mode;
        bool battle = mode == Mode.BATTLE;
        sceneCamera?.SetActive(mode == Mode.SCENE);
        battleCamera?.SetActive(battle);
        battleCameraDefault?.Object.Active = battle;
        battleCameraWarning?.Object.Active = battle;
        App.Clock.Rate = battle ? GetBattleRate() : SceneRate;
        App.KeepAwake = battle;
    }

    /// Moves the warning's weight by a part of the way to another one.
    public void SetBattleVolumeWarning(float weight, float interpolate)
    {
        warning += (weight - warning) * interpolate;
        if (warning <= LeastWarning) warning = 0;
        Show(battleCameraWarning, warning);
        Show(battleCameraDefault, 1 - warning);
    }

    public void ResetBattleVolumeWarning() => SetBattleVolumeWarning(0, 1);

    static void Show(ScreenEffect? effect, float weight)
    {
        if (effect == null) return;
        effect.Weight = weight;
        effect.Enabled = weight > 0;
    }

    /// The server may send nonsense.
    static int GetBattleRate() => TQRootV2.Instance.constManager.GetInt("BATTLE_FRAMERATE", BattleRate) is > 0 and var rate ? rate : BattleRate;
}
