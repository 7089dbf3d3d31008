/// What a tower shows.
public partial class TowerObject
{
    public override void UpdateHPBar(float hpRate) => hpBar?.SetHPBar(hpRate);

    public void SetAddonIcons(List<TowerAddonData> addons) => hpBar?.SetIcon(addons);

    public void SetAnimation(UnitState unitState, int targetId) => throw Todo.Battle($"{nameof(TowerObject)}.{nameof(SetAnimation)}");

    /// Takes over who lies in it.
    public void SwapProfile(BattleObjectUIProfile profile)
    {
        uIProfile?.Setup(profile.GetProfileUnitID(), profile.GetNickname(), profile.GetEmblemID());
        profile.HideProfile();
    }

    public void DieProfile() => uIProfile?.OwnerDieUpdate();

    public void SetRemainSprite()
    {
        mainTowerimage?.Sprite = atlasManager?.GetSprite(destroiedSpriteName);
        isMineObject?.Active = false;
    }

    public void LightOnOff(bool onoff) => light2D?.Object.Active = onoff;

    public void OffUpgradeMark() => upgradeMark?.Object.Active = false;

    public void BuffBoxSelected(int buffBoxItemId) => throw Todo.Battle(nameof(BuffBoxSelected));

    /// Charges that are left.
    public void UpdateCounter()
    {
        if (towerAI is ImmuneTowerAI immune) activeCounter?.UpdateCounter(immune.EffectValue);
    }

    public Vector3 GetUpgradeEffectPos() => Object.WorldPosition + upgradeEffectPos;

    public SceneObject? GetBulletImage() => bulletImage?.Object;
}
