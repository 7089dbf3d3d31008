/// What a tower shows.
public partial class TowerObject
{
    /// Those whose health counts.
    bool HasHPBar => (towerTemplate.towerType & ~TOWER_CATEGORY.HP_TOWER) == 0;

    public override void UpdateHPBar(float hpRate)
    {
        if (hpBar is { IsShown: true }) hpBar.SetHPBar(hpRate);
    }

    public void SetAddonIcons(List<TowerAddonData> addons)
    {
        if (hpBar is { IsShown: true }) hpBar.SetIcon(addons);
    }

    public void SetAnimation(UnitState unitState, int targetId)
    {
        if (animator == null) return;
        var target = targetId == -1 ? null : battle!.FindObject(targetId);
        switch (unitState)
        {
            case UnitState.Sleep: animator.Sleep(); break;
            case UnitState.Wait:
                if (towerTemplate.towerType == TOWER_CATEGORY.BED) animator.Idle();
                if (target != null) animator.SetTarget(target.Object);
                break;
            case UnitState.Action:
                if (target != null) animator.SetTarget(target.Object);
                animator.Attack();
                break;
            case UnitState.Die: animator.Die(null); break;
        }
    }

    /// Takes over who lies in it.
    public void SwapProfile(BattleObjectUIProfile profile)
    {
        uIProfile?.Setup(profile.GetProfileUnitID(), profile.GetNickname(), profile.GetEmblemID());
        profile.HideProfile();
    }

    public void DieProfile() => uIProfile?.OwnerDieUpdate();

    public void SetRemainSprite()
    {
        ShowPicture(destroiedSpriteName);
        isMineObject?.Active = false;
        // Nobody updates it any more, so it would never fade.
        hpBar?.HideHPBar();
    }

    public void LightOnOff(bool onoff) => light2D?.Object.Active = onoff;

    public void OffUpgradeMark() => upgradeMark?.Object.Active = false;

    /// What a box held: it acts from now on.
    public void BuffBoxSelected(int buffBoxItemId)
    {
        var item = BuffBoxItemDataManager.Instance.FindObject(buffBoxItemId);
        extraAccImage?.Sprite = atlasManager?.GetSprite(item.activateResource);
        if (BattleEffectManager.Instance is not { } effects) return;
        if (item.instantEffectType != GameEffectType.NONE) effects.ShowEffect(item.instantEffectType, Object.WorldPosition);
        extraContinousEffect?.HideEffect();
        extraContinousEffect = item.continousEffectType == GameEffectType.NONE ? null : effects.ShowEffect(item.continousEffectType, Object.WorldPosition, -1);
    }

    /// Charges that are left.
    public void UpdateCounter()
    {
        if (towerAI is ImmuneTowerAI immune) activeCounter?.UpdateCounter(immune.EffectValue);
    }

    public Vector3 GetUpgradeEffectPos() => Object.WorldPosition + upgradeEffectPos;

    public SceneObject? GetBulletImage() => bulletImage?.Object;

    /// Doors and beds have a drawing for each level, turrets and machines a template.
    void ShowLevel()
    {
        switch (towerTemplate.towerType)
        {
            case TOWER_CATEGORY.DOOR or TOWER_CATEGORY.BED: ShowPicture(towerTemplate.towerResource); break;
            case TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.PHARMACY or TOWER_CATEGORY.PRODUCE or TOWER_CATEGORY.SPECIAL_ATTACK or TOWER_CATEGORY.SAFE_BOX:
                levelingTowerData?.Object.DestroyNow();
                levelingTowerData = ResourceUtils.GetTowerDataPrefab(templateID, mainTowerimage?.Object ?? Object);
                (bulletImage, animator) = (levelingTowerData?.bulletImage, levelingTowerData?.towerAnimationControl);
                ShowPicture(towerTemplate.towerResource);
                break;
        }
    }

    /// A drawing in one piece lies in the picture, one whose parts move in the figures.
    void ShowPicture(string name)
    {
        if (Raw.IsNoneOrEmpty(name) || atlasManager?.GetSprite(name) is not { } sprite) return;
        bool moves = sprite.Parts.Length > 0;
        mainTowerimage?.Sprite = moves ? null : sprite;
        foreach (var figure in figures) figure.Sprite = moves ? sprite : null;
        levelingTowerData?.Show(sprite);
    }

    void ShowBuffEffects()
    {
        foreach (var effect in spEffectDic.Values) effect.Active = false;
        if (BattleEffectManager.Instance is not { } effects) return;
        foreach (var (giver, buff) in Buffs.GetTargetBuff(towerTemplate.towerType, GetObjectID()))
        {
            // What the lab gave has no row.
            if (buff.buffId <= 0) continue;
            var row = BuffDataManager.Instance.FindObject(buff.buffId);
            if (row.gameEffectType == GameEffectType.NONE) continue;
            effects.ShowEffect(row.gameEffectType, battle!.WorldOf(Location), row.buffTime > 0 ? buff.RemainTime : -1)?.SetLinkObject(battle, GetObjectID(), giver);
        }
    }

    /// Shows what strengthens a door: some towers leave their mark on it.
    void ShowDoorEffects()
    {
        if (spEffectDic.Count == 0) return;
        foreach (var look in spEffectDic.Values) look.Active = false;
        foreach (int bufferId in Buffs.GetDoorBuffs(GetObjectID()).Keys)
            if (battle!.FindObject(bufferId) is TowerObject giver && Enum.TryParse(giver.towerTemplate.towerPrefabName, out TowerSpecialEffect effect)
                && spEffectDic.TryGetValue(effect, out var shown)) shown.Active = true;
    }
}
