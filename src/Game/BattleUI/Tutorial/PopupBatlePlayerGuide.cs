using ZP.Game.Common;

/// Explains what the player just got to know, while the battle stands still.
public sealed class PopupBatlePlayerGuide : PopupItem
{
    public Text txtMessage;
    public MVSpriteAtlasImageRenderer towerThumb, activeSkillThumb;
    public Text txtSpec, txtTip;

    static Battle? Battle => BattleUIManager.Instance?.Battle;

    public override bool isCloseableFromOutSideClick => false;

    public override bool isUnexpected => true;

    public void Show(TowerData tower)
    {
        Battle?.PauseGame();
        (towerThumb.Object.Active, activeSkillThumb.Object.Active) = (true, false);
        TQUIUtils.DrawTowerThumb(towerThumb, tower, null);
        txtSpec.Value = tower.GetExplain(Battle?.MainPlayer, -1);
        bool hasGrown = (tower.towerType & ~TOWER_CATEGORY.LEVELING_TOWER) == 0 && tower.level >= 2;
        txtMessage.Value = hasGrown ? "TOWER_GUIDE_002".GetML(tower.GetName())
            : tower.towerType == TOWER_CATEGORY.BED ? "BATTLE_NOTI_HIDE_ME".GetML() : "TOWER_GUIDE_001".GetML(tower.GetName());
        ShowTip(tower.towerType switch
        {
            TOWER_CATEGORY.DOOR => "TOWER_GUIDE_005",
            TOWER_CATEGORY.ATTACK => tower.level >= 2 ? "TOWER_GUIDE_007" : "TOWER_GUIDE_006",
            TOWER_CATEGORY.BED => tower.level >= 2 ? "TOWER_GUIDE_004" : "TOWER_GUIDE_003",
            TOWER_CATEGORY.PHARMACY => "TOWER_GUIDE_008",
            TOWER_CATEGORY.PRODUCE => "TOWER_GUIDE_009",
            _ => null
        });
    }

    public void Show(InGameSkill skill)
    {
        Battle?.PauseGame();
        (towerThumb.Object.Active, activeSkillThumb.Object.Active) = (false, true);
        activeSkillThumb.SpriteName = skill.SkillData.iconResource;
        txtMessage.Value = skill.playerSkillType.Name();
        txtSpec.Value = skill.SkillData.locExplain.GetML();
        ShowTip("NEWBIE_GUIDE_007");
    }

    public override void OnClose()
    {
        Battle?.ResumeGame();
        base.OnClose();
    }

    void ShowTip(string? key)
    {
        txtTip.Object.Active = key != null;
        txtTip.Value = key?.GetML() ?? "";
    }
}
