/// What battles say in several places.
public static class BattleMessageUtils
{
    public static string RESOURCE_GOLD => "RESOURCE_GOLD".GetML();
    public static string RESOURCE_TABLET => "RESOURCE_TABLET".GetML();
    public static string NOT_ENOUGH_GOLD => NOT_ENOUGH_MORE(RESOURCE_GOLD) + Tip("TIP_EARN_GOLD");
    public static string NOT_ENOUGH_TABLET => NOT_ENOUGH_MORE(RESOURCE_TABLET) + Tip("TIP_EARN_ENERGY");

    /// Saving up does not help who has nothing that makes them.
    public static string NO_TABLET_SOURCE => "NO_PILL_MACHINE".GetML();

    public static string NOT_ENOUGH_MORE(string resourceName) => "NOT_ENOUGH_MORE".GetML(resourceName);
    public static string REQUIRE_TOWER(string towerName) => "REQUIRE_TOWER".GetML(towerName);
    public static string MAX_BUILD_COUNT(int maxCount) => "MAX_BUILD_COUNT".GetML($"{maxCount}");

    /// For those who play their first night.
    static string Tip(string key) => TQRootV2.Instance.player.newbieLevel == 1 ? "\n\n" + key.GetML() : "";
}
