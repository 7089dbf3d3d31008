/// A button for each skill of the player's cards.
public sealed partial class MainProcessUI
{
    /// A skill was gained during the battle, or more uses of a known one.
    public void InsertSkill(Battle battle)
    {
        foreach (var skill in battle.GetMyPlayer()?.playerSkillHolder?.InGameSkills ?? [])
            if (skillButtonList.Find(button => button.Skill?.SkillData == skill.SkillData) is { } known) known.Refresh();
            else AddButton(skill).Draw(OnFireSkillButton);
    }

    public void OnFireSkillButton(InGameSkill skill) => Battle.UsePlayerSkill(Battle.MainPlayerID, skill.SkillData);

    /// Points at what saves the player now.
    public void OnFlickingAlertEffect()
    {
        foreach (var button in skillButtonList)
            if (button.Object.Active && button.InGameSkillType == InGameSkillType.Salvation) button.PlayFocusEffect();
    }

    public void SetObserveMode(bool onoff) => skillButtonTransform.Active = !onoff;

    UIBattleSkillButton AddButton(InGameSkill skill)
    {
        var button = sampleButton.Object.Clone(skillButtonTransform).Get<UIBattleSkillButton>();
        button.Object.Active = true;
        button.Initialize(skill);
        skillButtonList.Add(button);
        return button;
    }
}
