/*
 * Toasts that show several values although a message is a single string. A type's static
 * EncodeLabel packs the values into that string, SetText of the base class stores it, and
 * DrawLabel unpacks it and hands out the parts by index. The order in EncodeLabel and the indexes
 * in DrawLabel must therefore change together. A text without the header yields null instead of
 * parts, and each DrawLabel decides what is left to show then.
 */
using Morvale.SpriteRenderer;

/// Several values in one text, as a message carries them.
public static class PackedToast
{
    internal const string ENCODE_HEADER = "[ENCODED]";
    internal const char ENCODE_SEPARATOR = '|';

    /// <summary>
    /// Values "a" and "b" become "[ENCODED]|a|b", which splits into header, a, b: the first value
    /// has index 1. They go in unescaped, so none may hold the separator.
    /// </summary>
    internal static string Pack(params string[] values) => ENCODE_HEADER + ENCODE_SEPARATOR + string.Join(ENCODE_SEPARATOR, values);

    /// None for a plain text. The values follow the header.
    public static string[]? Unpack(string message) => message.StartsWith(ENCODE_HEADER, StringComparison.Ordinal) ? message.Split(ENCODE_SEPARATOR) : null;
}

/// Gold and energy that the player got.
public sealed class BattleToastMessageBattleGetResource : ToastMessageItem
{
    /// Larger amounts are shortened.
    const long Longest = 99999;

    public Text txtLabel, txtGold, txtEnergy;
    public SceneObject gold, energy;

    public static string EncodeLabel(string message, long gold, long energy) =>
        PackedToast.Pack(message, gold.GetKMBTString(Longest), energy.GetKMBTString(Longest));

    protected override void DrawLabel()
    {
        var parts = PackedToast.Unpack(message);
        txtLabel.Value = parts?[1] ?? message;
        Draw(gold, txtGold, parts?[2] ?? "0");
        Draw(energy, txtEnergy, parts?[3] ?? "0");
    }

    static void Draw(SceneObject row, Text text, string amount)
    {
        // Compares text, not a number: a plain message arrives here with "0" for both amounts,
        // which hides both rows.
        row.Active = amount != "0";
        if (row.Active) text.Value = "+" + amount;
    }
}

/// A tower that is missing.
public sealed class BattleToastMessageRequireTower : ToastMessageItem
{
    public MVSpriteAtlasImageRenderer towerThumb;
    public Text txtMessage;

    public static string EncodeLabel(TowerData tower) => PackedToast.Pack(tower.uiResource, BattleMessageUtils.REQUIRE_TOWER(tower.locName.GetML()));

    /// Shows nothing for a plain text.
    protected override void DrawLabel()
    {
        var parts = PackedToast.Unpack(message);
        // Set both ways, because a pooled item may last have shown a message of the other kind.
        txtMessage.Enabled = towerThumb.visible = parts != null;
        if (parts == null) return;
        (towerThumb.SpriteName, txtMessage.Value) = (parts[1], parts[2]);
    }
}

/// What somebody does.
public sealed class BattleToastMessageCharacterAction : ToastMessageItem
{
    public SceneObject icon;
    public MVSpriteAtlasImageRenderer charThumb;
    public Text txtMessage;

    public static string EncodeLabel(CharacterData character, string message) => PackedToast.Pack(character.thumbName, message);

    protected override void DrawLabel()
    {
        var parts = PackedToast.Unpack(message);
        icon.Active = parts != null;
        if (parts != null) charThumb.SpriteName = parts[1];
        txtMessage.Value = parts?[2] ?? message;
    }
}
