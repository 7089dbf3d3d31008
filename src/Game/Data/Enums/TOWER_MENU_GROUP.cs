/// The tabs of the build menu.
public enum TOWER_MENU_GROUP { NONE = -1, BASIC = 0, ATTACK = 1, DEFENSE = 2, SPECIAL = 3, BUFF = 4 }
