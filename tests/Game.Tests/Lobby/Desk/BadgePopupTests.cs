using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby.Desk;

public sealed class BadgePopupTests : DeskStage
{
    static TQPlayer Who => Root.player;

    public BadgePopupTests()
    {
        int[] kinds = [1, 2, 3];
        EmblemDataManager.Instance.Fill([.. kinds.Select(static id => new EmblemJsonData { id = id, buffIds = "N/A" })]);
        ItemDataManager.Instance.Fill([.. kinds.Select(static id => new ItemJsonData { id = 4000 + id, itemType = (int)ITEM_TYPE.EMBLEM, itemTypeValue = id, iconResource = "emblem", iconResourceLarge = "emblem", locExplain = $"E{id}", locExplainParam = "", isHidden = "N", locDisplayUnit = "N/A" })]);
        Who.emblems.Set(Who, [new() { id = 71, emblemId = 1 }]);
        Who.emblems.Update([new() { id = 72, emblemId = 2 }]);
        Who.gears.Set(Who, [new() { gearType = GEAR_TYPE.EMBLEM, gearId = 71 }]);
        answers["gear/emblem/equip"] = new ResponsePlayerGearEmblemEquip { header = Header(), body = { gearInfo = new() { gearType = GEAR_TYPE.EMBLEM, gearId = 72 } } };
        answers["player/changenickname"] = new ResponseChangeNickname { header = Header(), body = { nickname = "Bo" } };
    }

    static UIEmblemItem Cell(PopupMyInfo popup, int index) => (UIEmblemItem)popup.emblemList.FindListItem(popup.emblemList.GetDatas()![index])!;

    [Fact]
    public void ABadgeIsChosenAndWorn()
    {
        var popup = Open<PopupMyInfo>(static one => one.Show(null));
        Assert.Equal(("E1", "COM208", false), (popup.emblemSpecExplain.Value, popup.emblemSpecBuffDescript.Value, popup.btnEmblemEquip.Active));
        Click(popup.btnEmblemEquipDisabled);
        Assert.Equal("COM146", Said);

        Click(Cell(popup, 2).Object);
        Click(popup.btnEmblemEquipDisabled);
        Assert.Equal(("E3", "COM_EMBLEM_EQUIP_FAIL", true), (popup.emblemSpecExplain.Value, Said, Cell(popup, 2).tagNoHas.Active));

        Assert.Equal(1, Who.emblems.newItemCount);
        Click(Cell(popup, 1).Object);
        Assert.Equal(0, Who.emblems.newItemCount);
        Click(popup.btnEmblemEquip);
        Until(static () => Who.emblems.Current?.id == 72);
        Assert.Equal((false, true, true), (Cell(popup, 0).tagEquipped.Active, Cell(popup, 1).tagEquipped.Active, Cell(popup, 1).selecteFocus.Active));
        Assert.Contains("\"id\":72", server.Sent("gear/emblem/equip"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANewNameIsTheOneThatTheServerKept(bool waits)
    {
        string told = "";
        var popup = Open<PopupMyInfo>(one => one.Show(() => told = Who.nickname));
        popup.OnShowChangeNickname();
        var writes = (PopupChangeNickname)Top!;
        writes.txtNext.Text = "Bobo";
        writes.OnConfirm();
        if (!waits) popup.OnClose();
        Until(() => told != "");
        Assert.Equal(("Bo", waits ? "Bo" : "Ann"), (told, popup.txtNickname.Value));
    }
}
