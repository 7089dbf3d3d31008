using System.Reflection;
using Morvale.DataAssets;

namespace Game.Tests;

public class TableOrderTests
{
    const string Order = """
        AI_PLAYER TOWER CAMPAIGN BUFF CHARACTER ENEMY_LEVEL SUPPLY_BOX REWARD ITEM RANDOM_BOX CHARACTER_CHANGE SHOP SHOP_PRODUCT PRODUCT_INAPP
        PRODUCT_COST CHARACTER_NICKNAME MISSION MISSION_STEP LOGIN_REWARD EMBLEM CHARACTER_SKILL MULTIPLAY TUTORIAL ENEMY_ACTIVE_SKILL
        BATTLE_ALERT SKILL_CARD SKILL_CARD_LEVEL ACTIVE_SKILL SPECIAL_SKILL SKILL_CARD_DECK_SLOT SKILL_CARD_TIER INVENTORY PLAYER_PASSIVE_STAT
        COST TOWER_ADDON BUFF_SERVER SHOP_REDIRECT SKILL_CARD_BOX SKILL_CARD_PACK SKILL_CARD_BOX_TIER CAMPAIGN_PART SKILL_CARD_DECK_PRESET
        WALLET_NFT CHALLENGE CHALLENGE_MISSION CHALLENGE_MISSION_REWARD MULTI_EMOJI ORB CHALLENGE_MODE MULTIPLAY_RANK ORB_GROUP BUFF_BOX_ITEM
        BUFF_BOX ENENY_PATTERN
        """;

    /// Every table is filled at the start, in the order that was agreed on.
    [Fact]
    public void TheLoaderKnowsAllTablesInTheirOrder()
    {
        using var app = new App();
        var tables = typeof(BookAttribute).Assembly.GetTypes().Where(type => type.Namespace != "Shared.Rules").Select(type => type.GetCustomAttribute<BookAttribute>()?.Id).OfType<string>().ToHashSet();
        string[] expected = [.. Order.Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Where(tables.Remove)];
        Assert.Empty(tables);

        var loader = new SceneObject("tables").Add<TQGameDataManager_Local>();
        var fields = typeof(TQGameDataManager_Local).GetFields().Where(field => field.FieldType.IsSubclassOf(typeof(MVDataAsset))).ToList();
        var filled = new List<string>();
        foreach (var field in fields) field.SetValue(loader, Activator.CreateInstance(field.FieldType));
        foreach (var table in loader.Tables())
            foreach (var field in fields.Where(field => field.GetValue(loader) == null && !filled.Contains(KeyOf(field)))) filled.Add(KeyOf(field));
        Assert.Equal(expected, filled);
        Assert.Equal(expected, fields.Select(KeyOf));
    }

    static string KeyOf(FieldInfo field) => ((MVDataAsset)Activator.CreateInstance(field.FieldType)!).key;
}
