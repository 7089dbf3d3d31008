/// Uses a skill of the player's cards.
public sealed class UIBattleSkillButton : Component
{
    public InGameSkill? Skill { get; private set; }
    public InGameSkillType InGameSkillType { get; private set; }

    public void Initialize(InGameSkill skill) => (Skill, InGameSkillType) = (skill, skill.playerSkillType);
    public void Draw(Action<InGameSkill> onFire) { }
    public void Refresh() { }
    public void OnUpdate(float time) { }
    public void PlayFocusEffect() { }
    public void Clear() => Skill = null;
}
