/// What can befall towers and units. Stun, bind and freeze share one list: only one of them holds at a time.
[Flags]
public enum AbnormalState
{
    None = 0, Stun = 1, Bind = 2, Freeze = 4, Immune = 8, Healing = 16, Protect = 32, Slience = 64, BanUpgrade = 128, Hacked = 256,
    Sticky = 512, CANT_ACTION_STATE = 7, PLAY_ABNORMAL_SOUND = 7, IGNORE_TICK_UPDATE = -1
}
