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

    /// The second half of a double click on a menu's button lands on what lies beneath.
    [Fact]
    public void APressThatClosesAMenuEndsThere()
    {
        using var stage = new MenuStage();
        stage.Side.playerSkillHolder!.SetPlayerSkill([new() { id = "repair", skillType = InGameSkillType.Repair, useCount = 2, effectTick = 1 }]);
        stage.Menus.InsertSkill(stage.Battle);
        var button = stage.Menus.skillButtonList[^1];
        int fired = 0;
        button.Draw(_ => fired++);
        stage.Open<BuildUI>();
        stage.Menus.HideAll();
        button.OnFire();
        Assert.Equal(0, fired);
        for (int i = 0; i < 15; i++) stage.Run();
        button.OnFire();
        Assert.Equal(1, fired);
    }

    /// A menu may close and leave the pointer on a button: that alone says nothing.
    [Fact]
    public void ItSaysWhatItDoesToWhoPointsAtIt()
    {
        using var bench = new BattleBench(withScreens: true);
        var row = new ActiveSkillData { id = "repair", skillType = InGameSkillType.Repair, coolTime = 60, effectTick = 1, locExplain = "ACTIVE_SKILL_REPAIR" };
        bench.Start();
        var holder = bench.Battle.MainPlayer!.playerSkillHolder!;
        holder.SetPlayerSkill([row]);
        var tip = bench.App.Prefabs.Load("tooltips").Clone().All<TQTooltipPlain>(inactiveToo: true)[0];
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        var button = bench.App.Prefabs.Load("skill-button").Clone(canvas).Get<UIBattleSkillButton>();
        button.Initialize(holder.GetSkill(row)!);
        bool Shows(Vector2 at)
        {
            bench.App.Pointer.Move(at);
            for (int i = 0; i < 3; i++)
            {
                bench.App.Frame(BattleBench.Frame);
                button.OnUpdate(BattleBench.Frame);
            }
            return tip.Object.ActiveInTree;
        }
        bench.App.Frame(BattleBench.Frame);
        var middle = Vector2.Transform(button.Object.Box!.Corner + button.Object.Box.Size / 2, Canvas.PlaceOf(button.Object)!.Value);
        Assert.False(Shows(middle));
        Assert.True(Shows(middle + Vector2.One));
        Assert.Equal("ACTIVE_SKILL_REPAIR", tip.txtMessage.Value.Split(' ')[0]);
        Assert.False(Shows(middle + new Vector2(300)));
        Shows(middle);
        Assert.True(Shows(middle + Vector2.One));
        button.Object.Active = false;
        Assert.False(tip.Object.ActiveInTree);
    }
}
