/// A kind of monster that comes tonight, and how many of it are left.
public sealed class EtcUIBossIcon : Component
{
    public SceneObject totalObject, counterView, dieMark;
    public MVSpriteAtlasImageRenderer bossIcon;
    public NumberText txtKillCount;
    public Text? txtSpawnCount;

    /// The portrait that these monsters share.
    public int unitTemplateId { get; private set; }

    public int bossCount { get; private set; }
    public int killCount { get; private set; }

    BattleMode _battleMode;

    /// 1 is its natural size, which the icon's own size follows.
    public void Resize(float scale)
    {
        totalObject.Scale = new(scale);
        var natural = totalObject.Box!;
        (Object.Box!.Width, Object.Box.Height) = (natural.Width.Value * scale, natural.Height.Value * scale);
    }

    public void Draw(BattleMode battleMode, EnemyUIData enemy)
    {
        totalObject.Active = true;
        _battleMode = battleMode;
        unitTemplateId = enemy.groupId;
        bossCount = enemy.spawnCount;
        killCount = 0;
        bossIcon.SpriteName = CharacterDataManager.Instance.FindObject(unitTemplateId).thumbName;
        dieMark.Active = false;
        counterView.Active = battleMode == BattleMode.CAMPAIGN;
        UpdateCountField();
    }

    public void AddKillCount()
    {
        killCount++;
        UpdateCountField();
    }

    public void UpdateCountField()
    {
        if (_battleMode != BattleMode.CAMPAIGN) return;
        txtKillCount.Set(Math.Max(0, bossCount - killCount));
        txtSpawnCount?.Value = $"/{bossCount}";
        if (killCount == bossCount) dieMark.Active = true;
    }

    public void OnClick() => PopupManager.Instance.OpenPopup<PopupBossInformation>().Show(unitTemplateId);
}
