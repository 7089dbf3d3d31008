/// One side of the battle: its face, its weakest door, and for those who only watch also what it owns.
public sealed partial class EtcUIPlayerIcon : UpdateableMonoScript, IPlayerInformation
{
    /// Added to the name of a portrait: of who is out of the game, and of who just got hit.
    const string FallenLook = "_b", HitLook = "_c";

    const string Kills = "<size=125%>{0}</size> KILL";

    /// Grows with the icon; the icon's own size follows it, so that its neighbours make room.
    public SceneObject body;

    public MVSpriteAtlasImageRenderer unitIcon, emblemIcon;
    public Picture attackedImage;
    public Text txtKillCount;
    public SceneObject observeView;
    public NumberText goldAmount, energyAmount;
    public SceneObject hpBar;
    public Picture hpBarGuage;

    /// What fills the bar of a sound door, and of a weak one.
    public Sprite soundDoor, weakDoor;

    public Text txtLv, nickName;
    public SceneObject deadLine;

    /// The insurance of an ally who fell, until the player has taken it.
    public SceneObject rewardBox;

    public int ownedPlayerId { get; private set; }
    public int unitTemplateId { get; private set; }
    public int emblemTemplateId { get; private set; } = -1;
    public string playerName { get; private set; } = "";
    public int charLevel { get; private set; }
    public bool isMe { get; private set; }

    BattlePlayer? thisBattlePlayer;

    /// The side where others play it, while the player only watches.
    BattlePlayer? multiBattlePlayer;

    long goldValue, energyValue;

    int IPlayerInformation.unitId => unitTemplateId;
    int IPlayerInformation.level => charLevel;
    int IPlayerInformation.playerEmblemId => emblemTemplateId;
    string IPlayerInformation.nickname => playerName;

    static Battle? Battle => IBattleUI.Instance?.linkedBattle;

    bool IsDead => deadLine.Active;

    public List<SkillCardLevelData>? GetSkillCardList() => (thisBattlePlayer ?? multiBattlePlayer)?.cardSystem?.GetEquipedSkillCards();
    public int GetMaxOrbSlotCount() => thisBattlePlayer?.MaxOrbCosts ?? 0;
    public List<OrbData> GetOrbList() => thisBattlePlayer?.GetOrbList() ?? [];

    public void Draw(UnitObject unit, int emblemId) => Draw(new(unit.unitData?.GetProfileUI()?.GetNickname() ?? "", unit.templateID,
        Battle?.GetPlayer(unit.ownedPlayerID)?.unitLevel ?? 1, emblemId) { BattleID = unit.ownedPlayerID });

    public void Draw(RoomMember member)
    {
        observeView.Active = false;
        ShowKills(0);
        ownedPlayerId = member.BattleID;
        unitTemplateId = member.CharacterId;
        emblemTemplateId = member.EmblemId;
        (playerName, charLevel) = (member.Nickname, member.SkillLevel);
        UpdateThumb(isDead: Battle?.GetPlayer(ownedPlayerId)?.mainPlayerObject?.IsAlive() != true);
        Fit();
    }

    /// 1 is its natural size.
    public void Resize(float scale)
    {
        body.Scale = new(scale);
        Fit();
    }

    public void Dead() => UpdateThumb(isDead: true);
    public void Alive() => UpdateThumb(isDead: false);

    public void ObserveModeOn()
    {
        observeView.Active = true;
        (goldValue, energyValue) = (0, 0);
        goldAmount.Set(0);
        energyAmount.Set(0);
        multiBattlePlayer = Battle?.GetPlayer(ownedPlayerId) is { IsRoomMember: true } member ? member : null;
        UpdateResources();
        RefreshKillCount();
        Fit();
    }

    public void ObserveModeOff()
    {
        observeView.Active = false;
        Fit();
    }

    public void RefreshKillCount() => ShowKills(thisBattlePlayer?.personalBossKillCount ?? 0);

    public override void OnUpdate(float time)
    {
        if (thisBattlePlayer is { } side)
        {
            hpBar.Active = side.linkedBedObject != null;
            if (hpBar.Active) ShowDoor(side.GetLowHPTower()?.HPRate ?? 0);
        }
        UpdateResources();
    }

    /// Looks for the side on the board.
    public void OnClick()
    {
        if (thisBattlePlayer?.mainPlayerObject is { } character && character.IsAlive()) Battle!.CameraMoveToTile(character.Location);
    }

    public void OpenDeadInsuranceRewardPopup()
    {
        if (Own is not { } own) return;
        own.IsGetDeadInsurance[ownedPlayerId] = true;
        rewardBox.Active = false;
        IBattleRoom.Instance.GetDeadInsuranceRPC(own.playerID, ownedPlayerId, own.GetResourcesPerSec(TOWER_CATEGORY.BED));
    }

    public void Dispose() => multiBattlePlayer = null;

    /// Wide windows have place for longer names.
    public void Fit()
    {
        var size = body.Box!.Needs() * body.Scale.X;
        (Object.Box!.Width, Object.Box.Height) = (size.X, size.Y);
    }

    void UpdateThumb(bool isDead)
    {
        thisBattlePlayer = Battle?.GetPlayer(ownedPlayerId);
        isMe = thisBattlePlayer != null && thisBattlePlayer == Battle!.GetMyPlayer();
        StopHit();
        txtLv.Value = $"Lv.{charLevel}";
        nickName.Value = playerName != "" ? playerName : Row.locName.GetML();
        deadLine.Active = isDead;
        unitIcon.SpriteName = isDead ? Thumb + FallenLook : Thumb;
        unitIcon.image!.Grey = isDead;
        rewardBox.Active = isDead && !isMe && Own?.IsGetDeadInsurance.GetValueOrDefault(ownedPlayerId) == false;
        emblemIcon.ShowEmblem(emblemTemplateId);
    }

    /// The player's side, in a room.
    static MultiBattlePlayer? Own => Battle?.GetMyPlayer() as MultiBattlePlayer;

    CharacterData Row => CharacterDataManager.Instance.FindObject(unitTemplateId);

    string Thumb => Row.thumbName;

    void UpdateResources()
    {
        if (!observeView.Active || multiBattlePlayer is not { } side) return;
        Show(goldAmount, side.playerGold, ref goldValue);
        Show(energyAmount, side.playerEnergy, ref energyValue);
    }

    void ShowDoor(float health)
    {
        hpBarGuage.Amount = health;
        hpBarGuage.Sprite = health < HealthBar.Weak ? weakDoor : soundDoor;
    }

    void ShowKills(int count) => txtKillCount.Value = string.Format(Kills, count);

    static void Show(NumberText text, long amount, ref long shown)
    {
        if (amount == shown) return;
        shown = amount;
        text.Set(amount < 0 ? "0" : amount.GetKMBTString(BattleUITopView.LongestNumber));
    }
}
