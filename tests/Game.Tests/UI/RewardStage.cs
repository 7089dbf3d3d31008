using TQ.DataAsset.RawData;

namespace Game.Tests.UI;

/// The whole hub with a few items, and a canvas for screens.
sealed class RewardStage : IDisposable
{
    public const int Gems = 11, Hearts = 20, Chips = 40, Hidden = 71, Common = 1001, Epic = 1003, Legend = 1004, Box = 3001, Days = 5001;

    readonly HubStage hub = new();

    public Screen Screen => hub.Screen;
    public App App => hub.App;
    public SceneObject Canvas { get; }
    public TQPlayer Player { get; } = TQRootV2.Instance.player;
    public TQRewardGettingLayer Overlay { get; } = TQRewardGettingLayer.Instance;

    public RewardStage()
    {
        Canvas = new SceneObject("canvas");
        Canvas.Add<Canvas>();
        SkillCardDataManager.Instance.Fill([.. Enumerable.Range(1, 4).Select(tier => new SkillCardJsonData { id = tier, tier = tier, isHidden = "N" })]);
        InventoryDataManager.Instance.Fill(new InventoryJsonData { id = 1, refItemId = Days });
        ItemDataManager.Instance.Fill(
            Item(Gems, ITEM_TYPE.CASH_FREE), Item(Hearts, ITEM_TYPE.STAMINA), Item(Chips, ITEM_TYPE.CHIP), Item(Hidden, ITEM_TYPE.CHIP, isHidden: "Y"),
            Item(Common, ITEM_TYPE.SKILL_CARD, 1), Item(Epic, ITEM_TYPE.SKILL_CARD, 3), Item(Legend, ITEM_TYPE.SKILL_CARD, 4),
            Item(Box, ITEM_TYPE.SKILL_CARD_BOX, 1), Item(Days, ITEM_TYPE.PASS, unit: "DAYS"));
        RewardDataManager.Instance.Fill(
            new RewardJsonData { id = 1, slotNo = 1, itemId = Gems, itemCount = 5 }, new RewardJsonData { id = 1, slotNo = 2, itemId = Hearts, itemCount = 1 },
            new RewardJsonData { id = 2, slotNo = 1, itemId = Hidden, itemCount = 1 }, new RewardJsonData { id = 3, slotNo = 1, itemId = Box, itemCount = 1 });
    }

    public static EntityItemActionResult Got(int item, long amount, ItemTag tag = ItemTag.Normal) => new() { itemId = item, amount = amount, itemTag = tag };

    /// A counter to which things fly.
    public TQRewardGettingMarker Mark(ITEM_TYPE type, float x, int value = -1)
    {
        var place = new SceneObject($"{type}", Canvas);
        place.MakeBox().Place(x, 20, 100, 40);
        return place.Add<TQRewardGettingMarker>(marker => (marker.itemType, marker.itemTypeValue) = (type, value));
    }

    public void Dispose() => hub.Dispose();

    static ItemJsonData Item(int id, ITEM_TYPE type, int value = 0, string isHidden = "N", string unit = "N/A") => new()
    {
        id = id, itemType = (int)type, itemTypeValue = value, isHidden = isHidden, locDisplayUnit = unit, iconResource = $"small_{id}", iconResourceLarge = $"large_{id}"
    };
}
