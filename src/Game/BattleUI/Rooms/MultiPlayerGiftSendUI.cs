using Morvale.SpriteRenderer;

/// One who can take a gift: who it is, what he has, and what he would get.
public sealed class MultiPlayerGiftSendUI : Component
{
    public MVSpriteAtlasImageRenderer unitIcon, emblemIcon;
    public Text txtLv, nickName, haveGold, haveEnergy, sendGoldAmount, sendEnergyAmount;

    /// Over the button until one may give again.
    public SceneObject coolDownImage;
    public Text remainCoolTime;

    /// What was chosen.
    long goldSnapshot, energySnapshot;

    long shownGold, shownEnergy;
    int playerId;

    /// Whole seconds.
    int coolTime;

    public int unitTemplateId { get; private set; }
    public long emblemTemplateId { get; private set; } = -1;
    public string playerName { get; private set; } = "";
    public int charLevel { get; private set; }

    static BattleUIManager Root => BattleUIManager.Instance!;
    static int Remain => (int)MathF.Ceiling(Root.EtcUI.GetGiftRemainTime());

    public void Setup(int battlePlayerId)
    {
        playerId = battlePlayerId;
        foreach (var member in IBattleRoom.Instance.Members)
            if (member.BattleID == playerId) (playerName, unitTemplateId, charLevel, emblemTemplateId) = (member.Nickname, member.CharacterId, member.SkillLevel, member.EmblemId);
        UpdateProfile();
        coolTime = Remain;
        coolDownImage.Active = coolTime > 0;
        if (coolTime > 0) remainCoolTime.Value = "COM88".GetML($"{coolTime}");
        (shownGold, shownEnergy) = (-1, -1);
        UpdatePlayerResources();
        UpdateGiftGoldAmount(0);
        UpdateGiftEnergyAmount(0);
    }

    public void UpdateProfile()
    {
        txtLv.Value = $"Lv.{charLevel}";
        nickName.Value = playerName;
        if (CharacterDataManager.Instance.ContainsObject(unitTemplateId)) unitIcon.SpriteName = CharacterDataManager.Instance.FindObject(unitTemplateId).thumbName;
        emblemIcon.ShowEmblem((int)emblemTemplateId);
    }

    public void UpdatePlayerResources()
    {
        if (Root.Battle!.GetPlayer(playerId) is not { } side) return;
        Show(haveGold, side.playerGold, ref shownGold);
        Show(haveEnergy, side.playerEnergy, ref shownEnergy);
    }

    public void UpdateGiftGoldAmount(long amount) => sendGoldAmount.Value = Short(goldSnapshot = Math.Max(0, amount));
    public void UpdateGiftEnergyAmount(long amount) => sendEnergyAmount.Value = Short(energySnapshot = Math.Max(0, amount));

    public void OnUpdate(float time)
    {
        if (!Object.Active) return;
        UpdatePlayerResources();
        if (coolTime != Remain)
        {
            coolTime = Remain;
            remainCoolTime.Value = "COM88".GetML($"{coolTime}");
        }
        else if (coolTime == 0) coolDownImage.Active = false;
    }

    /// No more than what is left by now: some of it may have been spent or stolen.
    public void SendGift()
    {
        var battle = Root.Battle!;
        var side = battle.GetMyPlayer()!;
        long gold = Math.Clamp(side.playerGold, 0, goldSnapshot), energy = Math.Clamp(side.playerEnergy, 0, energySnapshot);
        if (Root.EtcUI.GetGiftRemainTime() > 0 || battle.GetPlayer(playerId)?.mainPlayerObject?.IsAlive() != true) Refuse("SUPPORT_IMPOSSIBLE");
        else if (gold == 0 && energy == 0) Refuse("SUPPORT_COND");
        else
        {
            IBattleRoom.Instance.GiftResourcesRPC(battle.MainPlayerID, playerId, gold, energy);
            Root.MainProcessUI.HideAll();
        }
    }

    static void Refuse(string key) => ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, key.GetML());

    static string Short(long amount) => amount.GetKMBTString(BattleUITopView.LongestNumber);

    static void Show(Text text, long amount, ref long shown)
    {
        amount = Math.Max(0, amount);
        if (amount == shown) return;
        shown = amount;
        text.Value = Short(amount);
    }
}
