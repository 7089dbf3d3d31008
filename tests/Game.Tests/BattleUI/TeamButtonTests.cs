using ZP.Game.Common;

namespace Game.Tests;

public class TeamButtonTests
{
    [Fact]
    public void ThePlayerCanLookWhoSleepsNextDoor()
    {
        using var stage = new MenuStage(static _ => CharacterSkillDataManager.Instance.Fill(), hasAlly: true);
        stage.Bench.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>().Initialization();
        stage.Bench.UI.linkedBattle = stage.Battle;
        stage.Bench.App.Only<EtcUI>()!.Show();
        stage.Press(stage.Menus.btnTeamInfo!.Get<Button>());
        var popup = Assert.IsType<PopupPlayerInformation>(Assert.Single(PopupManager.Instance.popupItems));
        var panels = popup.container.All<UIPlayerInformation>();
        Assert.Equal([(true, false), (false, false)], panels.Select(static panel => (panel.stats.Active, panel.sectionOrbs.Active)));
    }
}
