/// Beds, dreams and skills: the first who asks has them.
public sealed partial class MultiPlayBattleHandler
{
    /// Seconds by which two uses of a skill may come closer together than they were.
    const float Early = 5;

    public void OccupyBedRPC(int playerId, int bedId) => view.Call(OccupyBed, RelayTarget.Master, playerId, bedId);
    public void ObtainOrbRpc(int playerId, int orbId) => view.Call(CheckOrb, RelayTarget.Master, playerId, orbId);
    public void UsePlayerSkillRPC(string id, int playerId) => view.Call(UsePlayerSkill, RelayTarget.All, id, playerId);

    public void UseImpactSkillRPC(int playerId, float damageRate, string targets)
    {
        if (Relay.IsMaster) view.Call(ImpactSkill, RelayTarget.All, playerId, damageRate, targets);
    }

    /// What a card hides in the ward.
    public void BuildSampleRPC(int playerId, int towerTemplateId, MapNodeCoordinate place)
    {
        battle.MakeTowerEvent(playerId, towerTemplateId, place, true);
        view.Call(BuildSample, RelayTarget.Others, playerId, towerTemplateId, place.x, place.y);
    }

    [RelayCall(Player = 0)]
    void OccupyBed(int playerId, int bedId)
    {
        if (!Relay.IsMaster) return;
        if (battle.FindObject(bedId) is TowerObject { towerAI: BedAI } bed && bed.ownedPlayerID == battle.neutralPlayerID && MayLieDown(playerId, bed))
            view.Call(OccupyBedDone, RelayTarget.All, playerId, bedId);
        else GetMultiPlayUnitObject(playerId)?.Object.Own<RelayView>()?.Call(nameof(MultiPlayUnitObject.FailOccupyBed), Relay.GetRelayPlayer(playerId));
    }

    [RelayCall(FromMaster = true)]
    void OccupyBedDone(int playerId, int bedId)
    {
        if (battle.GetMultiBattlePlayer(playerId) is not { } side) return;
        battle.SwapBedEvent(bedId, playerId);
        battle.UpgradeTowerEvent(bedId);
        side.SetOrbEffects();
        Record?.RecordOrbs(side);
        if (playerId == OwnId)
        {
            var hidden = side.cardSystem?.invisibleTowerList ?? [];
            int first = invisibleIndexes[playerId];
            for (int i = 0; i < hidden.Count && first + i < battle.invisibleTowerNodes.Count; i++)
                BuildSampleRPC(playerId, hidden[i], battle.invisibleTowerNodes[first + i].coordinate);
            IBattleUI.Instance?.ChangeBattleUI();
            battle.InvokeToastMessage(ToastMessageType.INFO, "BATTLE_NOTI_HIDE_ME".GetML());
        }
        else battle.InvokeToastMessage(ToastMessageType.INFO, "BATTLE_NOTI_HIDE_OTHER".GetML(side.nickname));
        GiveEmblems(side);
    }

    [RelayCall(Player = 0)]
    void BuildSample(int playerId, int towerTemplateId, int x, int y)
    {
        if (MayHide(playerId, towerTemplateId, new(x, y))) battle.MakeTowerEvent(playerId, towerTemplateId, new(x, y), true);
    }

    /// What somebody has no room for stays there for the others.
    [RelayCall(Player = 0)]
    void CheckOrb(int player, int orbId)
    {
        if (!Relay.IsMaster) return;
        if (battle.orbManager.FindObject(orbId) is { IsActivatedOrb: true } orb && battle.GetMultiBattlePlayer(player) is { } side
            && orb.CanObtain(side) && side.CanObtainOrb(orb.orbData!.orbCost) && MayReach(side, orb.Location)) view.Call(GetOrb, RelayTarget.All, player, orbId);
        else view.Call(FailGetOrb, Relay.GetRelayPlayer(player));
    }

    [RelayCall(FromMaster = true)]
    void GetOrb(int playerId, int orbId)
    {
        if (battle.orbManager.FindObject(orbId) is not { } orb) return;
        orb.Deactivate();
        battle.GetPlayer(playerId)?.AddObtainOrb(orb);
        RefreshOrbUI();
    }

    [RelayCall(FromMaster = true)]
    void FailGetOrb() => battle.InvokeToastMessage(ToastMessageType.WARNING, "MULTI_GET_ORB_FAIL03".GetML());

    [RelayCall(Player = 1)]
    void UsePlayerSkill(string id, int playerId)
    {
        Log.Info($"Use Player Skill RPC {playerId}");
        if (SkillOf(id) is not { } row || battle.GetPlayer(playerId)?.playerSkillHolder is not { } skills) return;
        skills.GetSkill(row)?.Leeway = playerId == OwnId ? 0 : Early;
        var result = skills.ActivateSkill(row, Relay.IsMaster);
        if (Relay.IsMaster) view.Call(UsePlayerSkillDone, RelayTarget.All, id, playerId, (int)result);
    }

    [RelayCall(FromMaster = true)]
    void UsePlayerSkillDone(string id, int playerId, int result)
    {
        Log.Info("Use Player Skill Done");
        if (playerId == OwnId && SkillOf(id) is { } row) battle.GetPlayer(playerId)?.playerSkillHolder?.GetSkill(row)?.ShowToastMessage((SkillUseResult)result);
    }

    [RelayCall(FromMaster = true)]
    void ImpactSkill(int playerId, float damageRate, string targetsString)
    {
        int kills = 0;
        foreach (int id in Ids(targetsString))
        {
            if (battle.FindObject(id) is not { } target || !target.IsAlive()) continue;
            target.ReduceHP(-1, (long)(target.MaxHP * damageRate));
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.ELECTRIC_SHOCK, target.Object.WorldPosition);
            if (target.ownedPlayerID != battle.enemyPlayerID || target.IsAlive()) continue;
            if (IsRun && battle.PocketMoneyRate > 0 && target is UnitObject { IgnoreBuff: true } boss)
                SendAllPlayerResource(boss.unitTemplate.locName.GetML(), (long)(battle.PocketMoneyRate * boss.pocketGold), (long)(battle.PocketMoneyRate * boss.pocketEnergy));
            kills++;
            if (Relay.IsMaster) view.Call(EnemyDie, RelayTarget.All, playerId, id);
        }
        if (Relay.IsMaster && kills > 0) CountKills(playerId, kills);
    }

    static ActiveSkillData? SkillOf(string id) =>
        ActiveSkillDataManager.Instance.ContainsObject(id) ? ActiveSkillDataManager.Instance.FindObject(id) : null;

    /// Everybody's emblem helps whoever lies down.
    void GiveEmblems(MultiBattlePlayer to)
    {
        foreach (var member in battle.Members)
            if (member.emblemId != -1 && EmblemDataManager.Instance.ContainsObject(member.emblemId))
                foreach (int id in EmblemDataManager.Instance.FindObject(member.emblemId).buffIds)
                {
                    var row = BuffDataManager.Instance.FindObject(id);
                    to.towerManager.AddBuff(-1, TowerBuff.MakeTowerBuff(row), row.isParcent);
                }
    }
}
