namespace Morvale.Debugging;

/// Who plays while there is no lobby to choose cards in: each slot that a beaten night opens holds one more.
sealed class NightPatient : IBattleAccount
{
    /// One to mend, one to shoot, one to stun, one more to shoot, and one for the worst moment.
    static readonly int[] cards = [1, 9, 13, 10, 21];

    /// Nights after which the next slot opens.
    static readonly int[] opens = [1, 2, 4, 7];

    readonly int slots;

    public NightPatient(int night) => slots = 1 + opens.Count(beaten => beaten < night);

    public string nickname => "";
    public int EmblemId => -1;
    public IEnumerable<SkillCardLevelData> DeckCards => cards.Take(slots).Select(card => SkillCardLevelDataManager.Instance.FindObject(card, 1));
    public float GetPassiveStat(BuffType type) => 0;
    public PopupBattleResultParam? battleResultParam { get; set; }
}
