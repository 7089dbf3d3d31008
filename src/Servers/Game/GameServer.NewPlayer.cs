using System.Security.Cryptography;

namespace Servers;

public sealed partial class GameServer
{
    const int FirstCharacter = 1000, FirstSlots = 3;

    /// It mends doors. It is the player's, but not in his deck: that is what the lobby teaches after the first night.
    const int FirstCard = 1;

    PlayerData NewPlayer(string accountId, DateTimeOffset now)
    {
        long time = now.ToUnixTimeMilliseconds();
        var player = new PlayerData
        {
            accountId = accountId, publicId = NewPublicId(), nickname = $"Pat{RandomNumberGenerator.GetInt32(1000, 10_000)}", createdTime = time,
            stamina = new() { currentStamina = Tables.Constant("STAMINA_CHARGE_MAX_AMT", 30), lastRecordedStaminaTime = time },
            multiStamina = new() { freeStamina = Tables.Constant("MULTI_STAMINA_CHARGE_MAX_AMT", 5) },
            challengeStamina = new() { freeStamina = Tables.Constant("CHALLENGE_STAMINA_CHARGE_MAX_AMT", 5) },
            campaign = new() { selectedCharacterId = FirstCharacter },
            characters = [EntityCharacter.Create(FirstCharacter)],
            skillCards = [new() { cardId = FirstCard, level = 1, totalCount = 1 }],
            deck = new() { presetCount = 1, slotCount = FirstSlots, currentPresetId = 1 },
            presets = [new() { presetId = 1, cards = [.. Enumerable.Repeat(-1, FirstSlots)] }]
        };
        Stats(player);
        return player;
    }

    /// Upper case, because rooms tell players apart by it. Others may know it.
    static string NewPublicId() => RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", 10);
}
