/// Orders one thing of a battle.
public sealed class TQDebugToolsITestButton : Component
{
    public enum Command
    {
        UNDEFINED = 0,

        /// Whole numbers; below 0 they take away.
        ADD_GOLD = 1,
        ADD_ENERGY = 2,

        /// Seconds, which pass in one frame.
        TIME_WARP = 10,
        ALL_COOP_DIE = 20,
        BATTLE_WIN_KILL = 30,
        BATTLE_WIN_TIMEOUT = 31,
        BATTLE_LOSE = 32
    }

    public Command command;
    public string value = "";
    public Event<Command, string> onClick = new();

    public void OnClick() => onClick.Raise(command, value);
}
