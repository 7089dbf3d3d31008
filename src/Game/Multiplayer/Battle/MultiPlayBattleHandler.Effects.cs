/// Health, states, buffs and bullets.
public sealed partial class MultiPlayBattleHandler
{
    public void RecoverHpRPC(int senderId, int receiverId, long amount, GameEffectType effect) => view.Call(RecoverHP, RelayTarget.All, senderId, receiverId, amount, (int)effect);

    public void RecoversHpRPC(int senderId, List<BattleObject> receivers, long amount, GameEffectType effect) =>
        view.Call(RecoversHP, RelayTarget.All, senderId, List(receivers), amount, (int)effect);

    public void AddAddAbnormalStateRPC(AbnormalState state, int attackerId, int targetId, int tick, float value, bool canOverlap, bool isImmediatly) =>
        view.Call(AddAbnormal, RelayTarget.Others, (int)state, attackerId, targetId, tick, value, canOverlap, isImmediatly);

    public void RemoveAbnormalStateRPC(AbnormalState state, int targetId) => view.Call(RemoveAbnormal, RelayTarget.Others, (int)state, targetId);

    public void AddUnitBuffRPC(int side, int bufferId, int targetId, int buffId, BuffType type, float amount) =>
        view.Call(AddUnitBuff, RelayTarget.Others, side, bufferId, targetId, buffId, (int)type, amount);

    public void AddTowerBuffRPC(int buffId, int senderId, int targetId, GameEffectType effect) => view.Call(AddTowerBuff, RelayTarget.Others, buffId, senderId, targetId, (int)effect);
    public void RemoveUnitBuffRPC(int side, int bufferId) => view.Call(RemoveUnitBuff, RelayTarget.Others, side, bufferId);

    public void ChangeBuffBoxItemRPC(int bufferId, int itemId, int side, int costGold, int costEnergy) =>
        view.Call(ChangeBuff, RelayTarget.All, bufferId, itemId, side, costGold, costEnergy);

    public void StealGoldRPC(int thiefId, int targetId, float rate) => view.Call(StealGold, RelayTarget.All, thiefId, targetId, rate);
    public void ActiveAddonRPC(int towerId, ADDON_TYPE type) => view.Call(ActiveAddon, RelayTarget.All, towerId, (int)type);
    public void DeactivateAddonRPC(int towerId, int specialSkillId) => view.Call(DeactiveAddon, RelayTarget.All, towerId, specialSkillId);
    public void RemoveTowerObjectRPC(int towerId) => view.Call(RemoveTower, RelayTarget.All, towerId);
    public void RemoveUnitObjectRPC(int unitId) => view.Call(RemoveUnit, RelayTarget.All, unitId);

    public void SpawnBulletObject(int attackerId, int targetId, int bulletId, bool playAnim) =>
        view.Call(SpawnBullet, RelayTarget.All, attackerId, targetId, bulletId, playAnim);

    [RelayCall(FromMaster = true)]
    void RecoverHP(int sender, int receiver, long amount, int gameEffectTypeInt)
    {
        if (battle.FindObject(receiver) is not { } healed) return;
        healed.RecoverHP(sender, amount);
        if (gameEffectTypeInt != 0) BattleEffectManager.Instance?.ShowEffect((GameEffectType)gameEffectTypeInt, healed.Object.WorldPosition);
    }

    [RelayCall(FromMaster = true)]
    void RecoversHP(int sender, string receiversStr, long amount, int gameEffectType)
    {
        foreach (int id in Ids(receiversStr)) RecoverHP(sender, id, amount, gameEffectType);
    }

    /// An immune one only loses its immunity to what would hold it.
    [RelayCall(FromMaster = true)]
    void AddAbnormal(int abnormalState, int attackerId, int targetId, int tick, float value, bool canOverlap, bool isImmediatly)
    {
        var state = (AbnormalState)abnormalState;
        if (battle.FindObject(targetId) is not { } target) return;
        if (state <= AbnormalState.CANT_ACTION_STATE && target.abnormalStateHolder?.HasAbnormalState(AbnormalState.Immune) == true)
        {
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.IMMUNE, target.Object.WorldPosition)?.SetLinkObject(battle, targetId);
            target.abnormalStateHolder.RemoveAbnormalState(AbnormalState.Immune);
        }
        else battle.TakeAbnormalState(state, attackerId, targetId, tick, canOverlap, value, immediate: true);
    }

    [RelayCall(FromMaster = true)]
    void RemoveAbnormal(int abnormalState, int targetId) => battle.FindObject(targetId)?.abnormalStateHolder?.RemoveAbnormalState((AbnormalState)abnormalState);

    [RelayCall]
    void AddUnitBuff(int adjustBuffPlayer, int buffObjectId, int adjustBuffTarget, int buffId, int buffTypeInt, float buffAmount)
    {
        if (IsMasters || MaySlow(buffObjectId, adjustBuffTarget, buffId, (BuffType)buffTypeInt, buffAmount))
            battle.TakeUnitBuff(buffId, buffObjectId, adjustBuffTarget, (BuffType)buffTypeInt, buffAmount, immediate: true);
    }

    [RelayCall(FromMaster = true)]
    void AddTowerBuff(int buffId, int senderId, int adjustObjectId, int gameEffectTypeInt) => battle.AddBuffToTower(buffId, senderId, adjustObjectId, (GameEffectType)gameEffectTypeInt);

    [RelayCall(FromMaster = true)]
    void RemoveUnitBuff(int adjustedBuffPlayer, int buffObjectId) => battle.GetPlayer(adjustedBuffPlayer)?.unitManager.unitBuffHolder.RemoveBuff(buffObjectId);

    [RelayCall(Player = 2)]
    void ChangeBuff(int bufferObject, int buffBoxItemDataId, int adjustPlayer, int costGold, int costEnergy)
    {
        if (battle.GetPlayer(adjustPlayer) is { } side && side.towerManager.FindObject(bufferObject) is { } box
            && (IsMasters || MayChoose(side, box, buffBoxItemDataId, costGold, costEnergy))) battle.TakeBuffBoxItem(bufferObject, buffBoxItemDataId, adjustPlayer, costGold, costEnergy);
    }

    [RelayCall(FromMaster = true)]
    void StealGold(int senderId, int targetId, float stealAmountRate)
    {
        long before = battle.GetMyPlayer()?.playerGold ?? 0;
        battle.LoseGold(senderId, targetId, stealAmountRate);
        if (battle.GetMyPlayer()?.playerGold is { } left && left < before) ShowStealGold(before - left);
    }

    [RelayCall]
    void ActiveAddon(int towerId, int type)
    {
        if (!IsCallers(towerId) || battle.FindObject(towerId) is not TowerObject tower || battle.GetPlayer(tower.ownedPlayerID) is not { } side) return;
        if (IsMasters || MayAddOn(side, tower, (ADDON_TYPE)type)) new ActiveAddonEvent(battle, towerId, (ADDON_TYPE)type, isAgreed: true).Excute();
    }

    [RelayCall(FromMaster = true)]
    void DeactiveAddon(int towerId, int specialSkillId) => battle.UseUpAddon(towerId, specialSkillId);

    [RelayCall]
    void RemoveTower(int dieObjectId)
    {
        if (IsCallers(dieObjectId)) battle.RemoveTowerObject(dieObjectId);
    }

    [RelayCall]
    void RemoveUnit(int removeUnitObjectId)
    {
        if (IsCallers(removeUnitObjectId)) battle.RemoveUnitObject(removeUnitObjectId);
    }

    [RelayCall(FromMaster = true)]
    void SpawnBullet(int attackerId, int targetId, int bulletId, bool playAnim)
    {
        if (battle.FindObject(attackerId) is not { } attacker || battle.FindObject(targetId) is not { } target) return;
        var side = battle.GetPlayer(attacker.ownedPlayerID)!;
        var data = attacker is TowerObject tower ? ShotOf(tower, side, target, playAnim) : ShotOf((UnitObject)attacker, side, target, playAnim);
        var bullet = battle.MakeBulletObject(data);
        bullet.SetMultiplayBattle(battle, data, bulletId);
        battle.AddBullet(bullet);
        battle.OverrideObjectID(bulletId);
        if (attacker is TowerObject shooter) side.WhenMakeBullet(shooter);
    }

    BulletData ShotOf(TowerObject tower, BattlePlayer side, BattleObject target, bool playAnim)
    {
        bool hasMuzzle = false;
        var muzzle = tower.animator?.GetFireLocation(out hasMuzzle) ?? default;
        var row = tower.towerTemplate;
        if (playAnim) tower.SetAnimation(UnitState.Action, target.GetObjectID());
        return new()
        {
            effectType = row.effectType, effectTypeCrit = row.effectType_crit, sfxType = row.hitSFX, bulletResourceName = row.bulletResource, bulletMoveType = row.bulletMoveType,
            damageSet = tower.GetDamageSet(target.GetObjectID(), side.towerManager.towerBuffHolder), cardData = row.GetLinkedSkillCardData(side),
            fireLocation = hasMuzzle ? muzzle : battle.WorldOf(tower.Location)
        };
    }

    BulletData ShotOf(UnitObject unit, BattlePlayer side, BattleObject target, bool playAnim)
    {
        var (looks, row) = (unit.unitData, unit.unitTemplate);
        unit.FlipImage(target.Location.x < unit.Location.x);
        var muzzle = looks?.animationController is EnemyAnimationControl { AnimationHandler: { UseAttackAnchor: true } handler } ? handler.AttackAnchor : default;
        if (looks?.isFlip == true) muzzle.X = -muzzle.X;
        if (playAnim) unit.SetAnimation(UnitState.Action, target.GetObjectID());
        var effect = looks?.attackEffectType ?? GameEffectType.NONE;
        return new()
        {
            effectType = effect, effectTypeCrit = effect, sfxType = looks?.GetInGameSFXType(CHARACTER_SFX.ATTACK) ?? InGameSFX.NONE, bulletResourceName = row.bulletResourceName,
            bulletMoveType = row.bulletMoveType, damageSet = unit.GetDamageSet(target.GetObjectID(), side.unitManager.unitBuffHolder),
            fireLocation = unit.Object.WorldPosition + unit.unitDataOffset + muzzle
        };
    }
}
