/// The player looks for a bed: a stick steers the character, or a press on the floor.
public sealed class ReadyProcessUI : Component
{
    /// A stick that is moved less than this is at rest.
    const float Still = 1e-5f;

    public Joystick joystick;
    public BoardWalk? walk;
    public CollectionModeUI? collectionMode;

    /// Beside the stick: what moves it, of the keyboard or of the gamepad that is held.
    public SceneObject? keyNames, padNames;

    /// What to do, unless a lesson says it. It hangs in front of the top bar: in wide windows it has room there, and covers no bed.
    public SceneObject? hint;

    public bool IsJoystickOn => joystick.IsOn;

    public void Initialization(BattleUIManager owner, BattleMode mode)
    {
        if (mode.HasFlag(BattleMode.COLLECT)) collectionMode?.Show(owner.Battle!.GetMyPlayer()!);
        else collectionMode?.Hide();
    }

    public void Finalization() { }

    /// 1 long, or zero.
    public Vector2 GetJoysticDirection()
    {
        var way = new Vector2(joystick.Horizontal, joystick.Vertical);
        float length = way.Length();
        if (length <= Still) return walk?.Way() ?? default;
        walk?.Stop();
        return way / length;
    }

    protected override void Hidden() => hint?.Active = false;

    protected override void Frame()
    {
        hint?.Active = BattleUIManager.Instance?.tutorialLayer is not { isActivated: true };
        keyNames?.Active = !App.Keys.IsPad;
        padNames?.Active = App.Keys.IsPad;
    }

    public void PlayCollectionMode()
    {
        if (collectionMode is { IsShow: true }) collectionMode.ShowHeader();
    }

    public void ShowOrbDetail(int orbObjectId)
    {
        if (collectionMode is { IsShow: true }) collectionMode.ShowOrHideDetail(orbObjectId);
    }

    public void RefreshObtainOrbUI()
    {
        if (collectionMode is { IsShow: true }) collectionMode.RefreshObtainOrbUI();
    }
}
