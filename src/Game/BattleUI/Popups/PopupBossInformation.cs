using Morvale.SpriteRenderer;
using TQ.DataAsset.RawData;
using ZP.Game.Common;

/// Who a monster is and what it can do.
public sealed class PopupBossInformation : PopupItem
{
    public Text txtBossName, txtBossIntro, txtBossSkills;
    public MVSpriteAtlasImageRenderer bossThumb;

    /// The whole of it, in place of its head.
    public CanvasActor? figure;

    public void Show(int characterId)
    {
        var monster = CharacterDataManager.Instance.FindObject(characterId);
        bossThumb.SpriteName = monster.thumbName;
        figure?.ShowWalking(characterId);
        bossThumb.visible = figure?.figure.Enabled != true;
        (txtBossName.Value, txtBossIntro.Value) = (monster.locName.GetML(), monster.locIntroduce.GetML());
        var skills = monster.GetActiveSkillDatas();
        // Some can do nothing until they change.
        if (skills.Count == 0 && CharacterChangeDataManager.Instance.ContainsObject(characterId))
            skills = CharacterDataManager.Instance.FindObject(CharacterChangeDataManager.Instance.FindObject(characterId).nextCharId).GetActiveSkillDatas();
        txtBossSkills.Value = skills.Count == 0 ? "ENEMY_SKILL_NONE".GetML() : string.Join('\n', skills.Where(skill => !Raw.IsNone(skill.locSkillName)).Select(Describe));
    }

    static string Describe(EnemyActiveSkillData skill) =>
        $"<size=140%>{"{H12}".GetReplaceML()}{skill.locSkillName.GetML()}{"{/H}".GetReplaceML()}</size>\n{skill.locSkillExp.GetML()}";
}
