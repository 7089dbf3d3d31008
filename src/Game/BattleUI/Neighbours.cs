// Parts of the battle's interface that are not built yet. Each class goes when its own file comes.

/// Guides new players through their first battle.
public class BattleUITutorialLayer : Component
{
    public bool isActivated { get; protected set; }

    public virtual void Initialization(BattleUIManager owner, BattleMode mode) { }
    public virtual void Finalization() { }
}

/// By which a tutorial finds what it points at.
public class UITutorialMarker : Component
{
    public enum Type
    {
        UNDEFINED = 0, TOWER_UPGRADE_BUTTON = 1, TOWER_BUILD_TABMENU_BUTTON = 2, TOWER_BUILD_BUTTON = 3, TUTORIAL_COMPLETE = 4, MAIN_START = 5,
        ENTER_CAMPAIGN = 6, SELECT_CAMPAIGN_BATTLE = 7, EQUIP_CARD = 8, USE_ACTIVE_SKILL = 9, CARD_UNLOCK = 10, USE_BOX_KEY = 11,
        UPGRADE_PLAYER_PASSIVE_STAT = 12, MAIN_HOME = 30, MAIN_CARD = 31, MAIN_LAB = 32
    }

    public Type type;
    public int value = -1;

    /// Something pointed here.
    public bool triggerValue1;
}
