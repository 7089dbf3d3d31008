using ZP.Game.Common;
using static PlayerPassiveStatData;

/// Who plays together: one panel each.
public sealed class PopupPlayerInformation : PopupItem
{
    public SceneObject container;

    /// Copied for each player.
    public UIPlayerInformation sample;

    static TQPlayer Player => TQRootV2.Instance.player;

    public override void Init() => sample.Object.Active = false;

    /// Of a battle. The first one is the player, who alone knows what the lab did.
    public void Show(IReadOnlyList<EtcUIPlayerIcon> players)
    {
        for (int i = 0; i < players.Count; i++)
        {
            if (i == 0) Add(i, players[i], isMe: true, Stat(StatType.HP), Stat(StatType.ATK), Stat(StatType.ATK_SPD));
            else Add(i, players[i], isMe: false);
        }
    }

    /// Of a ranking.
    public void Show(IReadOnlyList<EntityMultiplayRankingTeamPlayer> players)
    {
        for (int i = 0; i < players.Count; i++) Add(i, new TeamPlayerInformation(players[i]), players[i].playerProfile?.publicId == Player.publicId);
    }

    void Add(int index, IPlayerInformation player, bool isMe, float hp = -1, float atk = -1, float atkSpd = -1)
    {
        var panel = sample.Object.Clone(container);
        panel.Active = true;
        panel.Get<UIPlayerInformation>().Draw(index, player, isMe, hp, atk, atkSpd);
    }

    static float Stat(StatType type) => Player.passiveStats.GetStatValue(type);
}

/// What a ranking remembers of a player. Rows that the tables have lost since are left out.
sealed class TeamPlayerInformation(EntityMultiplayRankingTeamPlayer player) : IPlayerInformation
{
    readonly List<OrbData> orbs = [.. Numbers(player.orbIds).Where(OrbDataManager.Instance.ContainsObject).Select(OrbDataManager.Instance.FindObject)];

    public int unitId => player.charId;
    public int level => player.charLv;
    public int playerEmblemId => player.emblemId;
    public string nickname => player.playerProfile?.nickname ?? "";

    public List<SkillCardLevelData> GetSkillCardList() =>
        [.. Numbers(player.cardIds).Zip(Numbers(player.cardLvs)).Where(static card => SkillCardLevelDataManager.Instance.ContainsObject(card.First, card.Second))
            .Select(static card => SkillCardLevelDataManager.Instance.FindObject(card.First, card.Second))];

    public int GetMaxOrbSlotCount() =>
        MultiPlayCampaignDataManager.Instance.ContainsObject(player.multiPlayId) ? MultiPlayCampaignDataManager.Instance.FindObject(player.multiPlayId).playerOrbSlots : orbs.Count;
    public List<OrbData> GetOrbList() => orbs;

    static IEnumerable<int> Numbers(string text) => text.Split('|').Select(static piece => int.TryParse(piece, out int number) ? number : -1);
}
