using Morvale.UI;

/// Gives a part of one's gold and energy to somebody else in the room.
public sealed class GiftUI : BattleUIOnMainProcessUI
{
    /// By toggle.
    static readonly float[] giftPercets = [0.25f, 0.5f, 1];

    public SimpleToggleGroup goldToggleGroup, energyToggleGroup;

    /// One for each of the others, as many as a room can hold.
    public List<MultiPlayerGiftSendUI> sendUIsList = [];

    int giftGoldToggleIndex = -1, giftEnergyToggleIndex = -1;

    static BattlePlayer Side => BattleUIManager.Instance!.Battle!.GetMyPlayer()!;

    public override void Show()
    {
        base.Show();
        (giftGoldToggleIndex, giftEnergyToggleIndex) = (-1, -1);
        goldToggleGroup.Setup(-1, null, SelectedGiftGoldGroup);
        energyToggleGroup.Setup(-1, null, SelectedGiftEnergyGroup);
        int used = 0;
        var battle = BattleUIManager.Instance!.Battle!;
        foreach (var character in battle.GetAlivePlayerMainObjects())
        {
            if (character.ownedPlayerID == battle.MainPlayerID || used == sendUIsList.Count) continue;
            sendUIsList[used].Object.Active = true;
            sendUIsList[used++].Setup(character.ownedPlayerID);
        }
        while (used < sendUIsList.Count) sendUIsList[used++].Object.Active = false;
    }

    public override void Hide()
    {
        base.Hide();
        goldToggleGroup.Dispose();
        energyToggleGroup.Dispose();
    }

    public override void OnUpdate(float time)
    {
        base.OnUpdate(time);
        foreach (var row in sendUIsList) row.OnUpdate(time);
    }

    public void SelectedGiftGoldGroup(int index)
    {
        long amount = Choose(index, ref giftGoldToggleIndex, Side.playerGold);
        foreach (var row in sendUIsList) row.UpdateGiftGoldAmount(amount);
    }

    public void SelectedGiftEnergyGroup(int index)
    {
        long amount = Choose(index, ref giftEnergyToggleIndex, Side.playerEnergy);
        foreach (var row in sendUIsList) row.UpdateGiftEnergyAmount(amount);
    }

    /// The same again takes it back.
    static long Choose(int index, ref int chosen, long owned)
    {
        if (index == chosen)
        {
            chosen = -1;
            return 0;
        }
        chosen = index;
        return Math.Min((long)Math.Round((double)giftPercets[index] * owned), owned);
    }
}
