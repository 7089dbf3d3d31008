using TQ.DataAsset.RawData;
using ZP.Game.Battle.Logic;
using ZP.Game.Common;

namespace Game.Tests;

/// What players of a room do for each other, and what they collect.
public class RoomPanelTests
{
    const int Ally = 2;

    sealed class Room : Component, IBattleRoom
    {
        public readonly List<(int From, int To, long Gold, long Energy)> Gifts = [];
        public readonly List<(int From, int Emoji)> Emojis = [];

        public int PlayerCount => 2;
        public IReadOnlyList<RoomMember> Members => [new("Me", BenchRows.Patient, 9, -1) { BattleID = 1 }, new("Ann", BenchRows.Patient, 4, -1) { BattleID = Ally }];

        public void GiftResourcesRPC(int giverId, int receiverId, long gold, long energy) => Gifts.Add((giverId, receiverId, gold, energy));
        public void SendEmoji(int playerId, int emojiId) => Emojis.Add((playerId, emojiId));
    }

    static GiftUI OpenGifts(MenuStage stage)
    {
        stage.Menus.OpenGiftGoldUI();
        stage.Run();
        return Assert.IsType<GiftUI>(Assert.Single(stage.Menus.mainUIDictionary.Values, menu => menu.IsShowed));
    }

    [Fact]
    public void AGiftIsNeverMoreThanWhatIsLeft()
    {
        using var stage = new MenuStage(hasAlly: true);
        var room = new SceneObject("room").Add<Room>();
        var side = stage.Side;
        var menu = OpenGifts(stage);
        var row = Assert.Single(menu.sendUIsList, one => one.Object.Active);
        stage.Press(row.Object.Find<Button>()!);
        Assert.Equal(("Ann", "SUPPORT_COND", 0), (row.nickName.Value, stage.Said, room.Gifts.Count));

        side.UpdateGold(1001 - side.playerGold);
        menu.SelectedGiftGoldGroup(1);
        Assert.Equal("500", row.sendGoldAmount.Value); // halves to even
        menu.SelectedGiftGoldGroup(2);
        Assert.Equal("1001", row.sendGoldAmount.Value);
        menu.SelectedGiftGoldGroup(2);
        Assert.Equal("0", row.sendGoldAmount.Value);
        stage.Press(menu.goldToggleGroup.Toggles[2]);
        side.UpdateGold(400 - side.playerGold);
        row.SendGift();
        Assert.Equal([(1, Ally, 400L, 0L)], room.Gifts);
        Assert.False(menu.IsShowed);
    }

    [Fact]
    public void AFaceIsSentToAll()
    {
        using var stage = new MenuStage(_ => BenchRows.Fill<MultiEmojiDataManager, MultiEmojiJsonData, MultiEmojiData, int>(
            MultiEmojiDataManager.Instance, [new() { id = 3, resourceName = "three" }, new() { id = 4, resourceName = "four" }]));
        var room = new SceneObject("room").Add<Room>();
        stage.Root.OpenEmojiUI();
        stage.Run();
        var faces = stage.Root.emojiUI!.Object.All<EmojiListItem>();
        Assert.Equal(2, faces.Count);
        stage.Press(faces[1]);
        Assert.Equal((1, 4), Assert.Single(room.Emojis));
        Assert.False(stage.Root.emojiUI.IsShowed);
    }

    sealed class Collector : IUIPlayerOrbView
    {
        public readonly List<OrbData> Orbs = [];
        public int GetMaxOrbSlotCount() => 3;
        public List<OrbData> GetOrbList() => Orbs;
    }

    [Fact]
    public void OnlyWhatIsNewFlashes()
    {
        using var screen = new Screen();
        var view = screen.Show("dream-slots").Get<UIPlayerOrbView>();
        var side = new Collector { Orbs = { new() { id = 1 } } };
        view.Draw(side, true);
        side.Orbs.Add(new() { id = 2 });
        view.Draw(side, true);
        Assert.Equal([(true, false), (true, true), (false, false)],
            view.itemContainer.All<UIPlayerOrbItem>().Select(item => (item.data != null, item.icon.brightness.Enabled)));
    }
}
