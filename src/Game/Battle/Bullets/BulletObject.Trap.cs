/// What lies in wait where a bullet came down. It acts once a second.
public partial class BulletObject
{
    public void TrapSetting()
    {
        if (bulletData.cardData is not { } card) return;
        (passedTime, tickTime) = (0, -1);
        ImageShow(false);
        BattleEffectManager.Instance?.ShowEffect(GameEffectType.TRAP_ELECTRIC, Object.WorldPosition, card.moduleEffectTick)
            ?.Object.Scale = new(2 * originTrapScale * card.moduleEffectValue);
    }

    public void TrapUpdate(float time)
    {
        if ((int)passedTime != tickTime)
        {
            tickTime = (int)passedTime;
            TrapActivate();
        }
        if (passedTime < (bulletData.cardData?.moduleEffectTick ?? 0)) passedTime += time;
    }

    public void TrapActivate()
    {
        if (bulletData.cardData is not { } card) return;
        var (battle, place, hit) = (this.battle!, Object.WorldPosition, DamageSet.Clone(bulletData.damageSet, -1));
        int left = card.moduleEffectTargetNum;
        foreach (var one in battle.totalObjectList.Values)
        {
            if (left == 0) break;
            if (one is not UnitObject unit || unit.ownedPlayerID != battle.enemyPlayerID) continue;
            var far = unit.Object.WorldPosition - place;
            if (far.X * far.X + far.Y * far.Y > card.moduleEffectValue * card.moduleEffectValue) continue;
            left--;
            if (bulletAction == BulletAction.DamageTrap) battle.DamagesEvent(hit, hit, [unit], hit.isCritical(battle.randomGenerator), 0, false);
            else battle.AddBuffToUnit(bulletBuffDataId, hit.attackerId, unit.GetObjectID(), BuffType.MAX, 0, false);
        }
    }
}
