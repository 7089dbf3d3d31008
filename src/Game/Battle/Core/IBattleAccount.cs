/// What battles ask of the player who is signed in.
public interface IBattleAccount
{
    static readonly PerApp<IBattleAccount> current = new(static () => new PlayerAccount());

    static IBattleAccount Current { get => current.Value; set => current.Value = value; }

    string nickname { get; }

    /// -1: none is worn.
    int EmblemId { get; }

    /// Of the deck in use. Those without a level cannot be played.
    IEnumerable<SkillCardLevelData> DeckCards { get; }

    /// What the lab added. 0 for other types than health, attack and attack speed.
    float GetPassiveStat(BuffType type);

    /// Of the last battle, until the server has it. Setting it saves it.
    PopupBattleResultParam? battleResultParam { get; set; }
}
