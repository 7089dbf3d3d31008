using System.Security.Cryptography;

namespace Servers;

public sealed partial class GameServer
{
    const int FirstCharacter = 1000, FirstCards = 3;

    PlayerData NewPlayer(string accountId, DateTimeOffset now)
    {
        long time = now.ToUnixTimeMilliseconds();
        var cards = Tables.All<SkillCardJsonData>().Where(card => card.tier == 1).Take(FirstCards).Select(card => card.id).ToArray();
        var player = new PlayerData
        {
            accountId = accountId, publicId = NewPublicId(), nickname = $"Patient{RandomNumberGenerator.GetInt32(1000, 10_000)}", createdTime = time,
            stamina = new() { currentStamina = Tables.Constant("STAMINA_CHARGE_MAX_AMT", 30), lastRecordedStaminaTime = time },
            multiStamina = new() { freeStamina = Tables.Constant("MULTI_STAMINA_CHARGE_MAX_AMT", 5) },
            challengeStamina = new() { freeStamina = Tables.Constant("CHALLENGE_STAMINA_CHARGE_MAX_AMT", 5) },
            campaign = new() { selectedCharacterId = FirstCharacter },
            characters = [EntityCharacter.Create(FirstCharacter)],
            skillCards = [.. cards.Select(id => new EntitySkillCard { cardId = id, level = 1, totalCount = 1 })],
            deck = new() { presetCount = 1, slotCount = 3, currentPresetId = 1 },
            presets = [new() { presetId = 1, cards = [.. Enumerable.Range(0, 3).Select(slot => slot < cards.Length ? cards[slot] : -1)] }]
        };
        Stats(player);
        return player;
    }

    /// Upper case, because rooms tell players apart by it. Others may know it.
    static string NewPublicId() => RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", 10);
}
