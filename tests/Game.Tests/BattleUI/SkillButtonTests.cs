using ZP.Game.Battle.Logic;

namespace Game.Tests;

public class SkillButtonTests
{
    [Theory]
    [InlineData(2, "2/2", "1/2")]
    [InlineData(0, "", "")]
    public void ItTellsUsesAndHowLongItRests(int uses, string before, string after)
    {
        using var bench = new BattleBench(withScreens: true);
        var row = new ActiveSkillData { id = "repair", skillType = InGameSkillType.Repair, useCount = uses, coolTime = 5, effectTick = 1, effectValue = 0.1f };
        bench.Start();
        var holder = bench.Battle.MainPlayer!.playerSkillHolder!;
        holder.SetPlayerSkill([row]);
        var skill = holder.GetSkill(row)!;
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        var button = bench.App.Prefabs.Load("skill-button").Clone(canvas).Get<UIBattleSkillButton>();
        string Uses() => button.useCountText.Object.ActiveInTree ? button.useCountText.Value : "";

        InGameSkill? fired = null;
        button.Initialize(skill);
        button.Draw(one => fired = one);
        button.Refresh();
        Assert.Equal((before, 0f, ""), (Uses(), button.cooltime.Amount, $"{button.coolTimeText.Value}"));
        button.OnFire();
        Assert.Same(skill, fired);

        skill.UpUseCount();
        skill.ResetPassedTime();
        skill.OnUpdate(1);
        button.OnUpdate(1);
        Assert.Equal((after, 0.8f, "4"), (Uses(), button.cooltime.Amount, $"{button.coolTimeText.Value}"));
        skill.OnUpdate(4);
        button.OnUpdate(4);
        Assert.Equal((0f, ""), (button.cooltime.Amount, $"{button.coolTimeText.Value}"));
        button.Clear();
        button.OnFire();
        button.OnUpdate(1);
    }
}
