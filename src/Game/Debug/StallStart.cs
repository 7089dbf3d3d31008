/*
 * Opens parts of the shop as scenes of their own, and makes up the offers a server would send.
 * Offer registers a scene for each name in the popups table, and the component made there
 * remembers its name. Started sees to the tables and passes Load to them, and Load signs in before
 * it runs the action of that name. Offers stands apart from this path: it builds the list of
 * products anew on each call, with times counted from the present.
 */
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;
using static TQ.ServerApis.Responses.Entities.EntityShopProduct;

namespace Morvale.Debugging;

/// Opens a popup of the shop without servers, for pictures: Stall-BuyProduct, Stall-CapsuleMachine and so on.
public sealed class StallStart : Component
{
    /// <summary>
    /// In milliseconds, like the server time it is added to.
    /// </summary>
    const int Hour = 3600_000;

    /// <summary>
    /// Each key serves twice, as the end of a scene's name and as the value of the popup field. A
    /// new entry is therefore offered as a scene without further changes.
    /// </summary>
    static readonly Dictionary<string, Action> popups = new()
    {
        ["Tab"] = static () =>
        {
            // The tab is a layer and not a popup, so the popup manager does not house it and it
            // needs a canvas of its own.
            var canvas = new SceneObject("canvas");
            canvas.Add<Canvas>();
            canvas.App.Prefabs.Load("tab-shop").Clone(canvas).Get<UILayerMainContentShopV2>().Show();
        },
        ["BuyProduct"] = static () => Open<PopupBuyProduct>().Show(PaymentType.Cost, 2, null, static (_, _) => { }),
        ["BuyHearts"] = static () => Open<PopupBuyProduct>().Show(PaymentType.Cost, 13),
        ["BuySale"] = static () => Open<PopupBuyProduct>().Show(PaymentType.Cost, 31),
        ["RecommendProduct"] = static () => Open<PopupRecommendProduct>().Show(PaymentType.Cost, 31, "SHOP_RECOMMEND".GetML()),
        ["EventShop"] = static () => Open<PopupEventShop>().Show(null),
        ["TodaySpecial"] = static () => Open<PopupTodaySpecial>().Show(null),
        ["CardBoxShop"] = static () => Open<PopupCardBoxShop>().Show(null),
        ["ChallengeCardBoxShop"] = static () => Open<PopupChallengeCardBoxShop>().Show(null),
        ["CardBoxProb"] = static () => Open<PopupCardBoxProb>().Show(3002),
        ["RandomBoxProb"] = static () => Open<PopupRandomBoxProb>().Show(3111),
        ["CapsuleMachine"] = static () => Open<PopupCapsuleMachine>().Show(true),
        ["GoldMachine"] = static () => Open<PopupCapsuleMachine>().Show(PopupCapsuleMachine.Style.GOLD, true),
        ["Win"] = static () => Win(Open<PopupCapsuleMachine>(), PopupCapsuleMachine.Style.NORMAL),
        ["GoldWin"] = static () => Win(Open<PopupCapsuleMachine>(), PopupCapsuleMachine.Style.GOLD),
        ["Roulette"] = static () => Open<PopupRouletteByProduct>().Show(true)
    };

    /// <summary>
    /// Must be a key of the popups table, or Load fails when it looks the action up.
    /// </summary>
    public string popup = "";

    public static void Offer(App app)
    {
        // Each maker keeps the name from its own turn of the loop, so the scenes do not all end up
        // with the last one.
        foreach (string name in popups.Keys) app.SceneMakers["Stall-" + name] = () => new SceneObject("stall").Add<StallStart>(start => start.popup = name);
    }

    /// Everything that is sold, as the servers offer it to somebody who has won seven nights.
    public static List<EntityShopProduct> Offers()
    {
        // Taken once, so that all limits in the list agree. Product 31's sale began an hour ago
        // and ends in a quarter of an hour, while that of 32 goes on for five hours.
        long now = (long)Morvale.Net.MVServerTimeManager.Instance.ServerTimeMilliseconds;
        // Products 43 to 50 come in pairs that ask for a won night. Whole-number division makes
        // the pairs: 43 and 44 both give 2, 45 and 46 give 4, 47 and 48 give 6, 49 and 50 give 8.
        // After seven nights the first six are open and the last two are not, which is why the
        // condition is id < 49. Change the two together.
        return
        [
            .. ProductCostDataManager.Instance.GetAllObjects().Where(static product => product.id < 1000).Select(product => new EntityShopProduct
            {
                paymentType = PaymentType.Cost, productId = product.id,
                limitCount = product.id switch
                {
                    13 or 14 or 15 or 42 => new() { limitCount = 3, countResetPeriod = ResetPeriod.Daily, currentCount = product.id == 42 ? 1 : 0 },
                    >= 21 and <= 28 or 41 => new() { limitCount = 1, countResetPeriod = ResetPeriod.Daily, currentCount = product.id is 24 or 41 ? 1 : 0 },
                    >= 31 and <= 32 or 43 or 45 or 47 or 49 => new() { limitCount = 1, countResetPeriod = ResetPeriod.Permanent },
                    44 or 46 or 48 or 50 or 51 or 52 => new() { limitCount = 3, countResetPeriod = ResetPeriod.Weekly },
                    63 => new() { limitCount = 5, countResetPeriod = ResetPeriod.Daily, currentCount = 2 },
                    _ => null
                },
                limitTime = product.id is 51 or 52 ? new() { startTime = now - Hour, endTime = now + 100L * Hour } : null,
                limitDailyRotation = product.id is 22 or 24 or 26 ? new() { isRotation = true } : null,
                limitAlwaysActionRecord = product.id switch
                {
                    31 or 32 => new() { isConditionSatisfied = true, isFlashSale = true, flashSaleStatus = FlashSaleStatus.Sale, flashSaleStartTime = now - Hour, flashSaleEndTime = now + (product.id == 31 ? Hour / 4 : 5 * Hour) },
                    >= 43 and <= 50 => new() { actionRecordId = "CAMPAIGN_COMPLETE_VICTORY_MAX_ID", reqValue = (product.id - 41) / 2 * 2, isConditionSatisfied = product.id < 49 },
                    _ => null
                }
            })
        ];
    }

    protected override void Started()
    {
        // The tables may be added to this very object on the next line, so it has to outlast the
        // scene for later ones to find them.
        Object.KeepAcrossScenes();
        (App.Only<TQGameDataManager_Local>() ?? Object.Add<TQGameDataManager_Local>()).LoadData(Load);
    }

    /// <summary>
    /// Opens the popup and hands it back, so that each entry can call the Show that fits it.
    /// </summary>
    static T Open<T>() where T : PopupItem => PopupManager.Instance.OpenPopup<T>();

    /// <summary>
    /// The machine is shown in its style first and then plays with two fixed prizes, so the picture
    /// does not depend on chance.
    /// </summary>
    static void Win(PopupCapsuleMachine machine, PopupCapsuleMachine.Style style)
    {
        machine.Show(style, true);
        machine.Play([new() { itemId = 40, amount = 300, itemTag = ItemTag.Normal }, new() { itemId = 71, amount = 1, itemTag = ItemTag.Normal }]);
    }

    void Load()
    {
        // Comes before the action, so that the popup opens with somebody signed in.
        DayStart.SignIn();
        popups[popup]();
    }
}
