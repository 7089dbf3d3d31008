using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

namespace Game.Tests.Lobby.Desk;

public sealed class MailBoxTests : DeskStage
{
    static TQPlayerMails Mails => Root.player.mails;

    static string Listed(PopupMailBox box) => string.Join(' ', box.mailList.GetDatas()!.Select(static one => ((UIPlayerMailData)one).mail!.mailId));

    public MailBoxTests()
    {
        ItemDataManager.Instance.Fill(new TQ.DataAsset.RawData.ItemJsonData { id = 11, itemType = (int)ITEM_TYPE.CASH_FREE, isHidden = "N", iconResource = "icon_gem", locDisplayUnit = "N/A" });
        Mails.Set(Root.player,
        [
            new() { mailId = 1, createdTime = 40, isRead = true }, // today
            new() { mailId = 2, createdTime = 10, isRead = true, hasOptionalItem = true, optionalItem1 = 11, optionalItem1Count = 5, isRewardReceived = true },
            new() { mailId = 3, createdTime = 20 }, // yesterday
            new() { mailId = 4, createdTime = 30, isRead = true, hasOptionalItem = true, optionalItem1 = 11, optionalItem1Count = 5 },
            new() { mailId = 5, createdTime = 50, hasExpireTime = true, expireTime = -1 } // long gone
        ]);
    }

    [Fact]
    public void WhatWaitsComesFirstAndOpensAtATouch()
    {
        answers["mail/read/one"] = new ResponseMailRead { header = Header() };
        var box = Open<PopupMailBox>(static one => one.Show());
        Assert.Equal("4 3 1 2", Listed(box));
        Click(box.mailList.FindListItem(box.mailList.GetDatas()![1])!.Object);
        Until(() => Mails.Get(3)!.isRead);
        var letter = Assert.IsType<PopupMailDetail>(Top);
        Assert.Equal((false, true, false), (letter.btnReceive.Active, letter.btnConfirm.Active, letter.rewardArea.Active));
        hub.Screen.Wait(0.3);
        Click(letter.btnConfirm);
        Assert.Equal("4 1 3 2", Listed(box));
    }

    /// Whoever has no pointer takes its gift and leaves the letter.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGiftIsTakenOnce(bool isByKeys)
    {
        answers["mail/receive/one"] = new ResponseMailReceive { header = Header(), body = { effectToPlayer = new() { currency = new() { freeCash = 5 } }, itemDetails = [Got(11, 5)] } };
        var letter = Open<PopupMailDetail>(static one => one.Show(new(Mails.Get(4)), null));
        Assert.True(letter.rewardArea.Active);
        if (isByKeys) App.Keys.Tap(Key.Tab);
        hub.Screen.Wait(0.2);
        Press(letter.btnReceive);
        Until(static () => Mails.Get(4)!.isRewardReceived);
        hub.Screen.Wait(4); // it needs no second press
        Assert.Equal(5, Root.player.currency.cash);
        Assert.Equal((false, true, true), (letter.btnReceive.Active, letter.btnConfirm.Active, letter.rewardComplete.Active));
        Press(letter.btnConfirm);
        Assert.Equal((null, "mail/receive/one"), (Top, Asked));

        void Press(SceneObject one)
        {
            if (isByKeys) Assert.Equal(one, App.Focus.At);
            if (isByKeys) App.Keys.Tap(Key.Enter);
            else Click(one);
            hub.Screen.Wait(0.1);
        }
    }

    /// He takes what the letters brought, and may still want to read them.
    [Fact]
    public void EnterPressedAgainAndAgainThrowsNothingAway()
    {
        answers["mail/receive/all"] = new ResponseMailReceive { header = Header(), body = { rewardReceivedMailIds = [3, 4], effectToPlayer = new() { currency = new() { freeCash = 5 } }, itemDetails = [Got(11, 5)] } };
        Open<PopupMailBox>(static one => one.Show());
        for (int i = 0; i < 12; i++)
        {
            App.Keys.Tap(Key.Enter);
            hub.Screen.Wait(0.5);
        }
        Assert.StartsWith("mail/receive/all", Asked);
        Assert.DoesNotContain("remove", Asked);
    }

    /// It need not lie in the box for good.
    [Fact]
    public void AGiftThatCameUnheardIsTaken()
    {
        answers["mail/receive/one"] = new ResponseMailReceive { header = new() { result = ResponseGameHeader.Result.Error, errorCode = "ALREADY_RECEIVED" } };
        var letter = Open<PopupMailDetail>(static one => one.Show(new(Mails.Get(4)), null));
        letter.OnConfirm();
        Until(static () => Mails.Get(4)!.isRewardReceived);
        Assert.Equal((false, true), (letter.btnReceive.Active, letter.btnConfirm.Active));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // then the old ones are shown, and the box can be closed
    public void NewMailIsFetchedFirst(bool succeeds)
    {
        if (succeeds) answers["mail/get/all"] = new ResponseMails { header = Header(), body = { mails = [new() { mailId = 9, createdTime = 99 }] } };
        Mails.TriggerGetAll();
        var box = Popups.OpenPopup<PopupMailBox>();
        box.Show();
        box.OnClose();
        Assert.Equal((box, false), (Top, box.Object.Active));
        Until(() => box.Object.Active);
        Assert.Equal(succeeds ? "9 4 3 1 2" : "4 3 1 2", Listed(box));
        box.OnClose();
        Assert.DoesNotContain(box, Popups.popupItems);
    }

    [Fact]
    public void OnlyTheRemovedMailLeaves()
    {
        answers["mail/remove/one"] = new ResponseMailRemove { header = Header(), body = { removedMailIds = [1] } };
        var box = Open<PopupMailBox>(static one => one.Show());
        var row = (UIPlayerMailItem)box.mailList.FindListItem(box.mailList.GetDatas()![2])!;
        Click(row.btnRemove);
        row.SetData(box.mailList.GetDatas()![0], false); // scrolled: the row shows another mail
        Until(static () => Mails.Get(1) == null);
        Assert.Equal("4 3 2", Listed(box));
    }

    [Fact]
    public void NothingToDoAsksNobody()
    {
        Mails.Set(Root.player, []);
        var box = Open<PopupMailBox>(static one => one.Show());
        Assert.True(box.mailList.emptyObject!.Active);
        box.OnReadAll();
        box.OnRemoveAll();
        hub.Screen.Wait(0.1);
        Assert.Equal("", Asked);
    }
}
