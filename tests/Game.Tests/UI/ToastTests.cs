using Morvale.TQ;

namespace Game.Tests;

public sealed class ToastTests : IDisposable
{
    readonly HubStage stage = new();
    readonly ToastMessageManager toasts = TQManager.Instance.toastMsgManager;

    public void Dispose() => stage.Dispose();

    ToastMessageItem[] Shown => [.. toasts.objectTransform.Children.Select(one => one.Get<ToastMessageItem>())];

    T Say<T>(ToastMessageType type, string text) where T : ToastMessageItem
    {
        toasts.ToastMessage(type, text);
        return (T)Shown[^1];
    }

    [Theory]
    [InlineData(3, 0.2)]
    [InlineData(10, 0.5)]
    [InlineData(40, 1)]
    public void LongerTextsStayLonger(int letters, double stay)
    {
        var item = Say<BattleToastMessage>(ToastMessageType.INFO, new('x', letters));
        stage.App.Clock.Scale = 0; // a paused game still talks
        stage.Screen.Wait(0.25 + stay - 0.05);
        Assert.Equal((new Vector3(0, 30, 0), 1f), (item.Object.Position, item.canvasGroup.Alpha));
        stage.Screen.Wait(0.25);
        Assert.Single(Shown);
        stage.Screen.Wait(0.12);
        Assert.Empty(Shown);
    }

    [Fact]
    public void ANewOneSendsTheLastOfItsTypeAway()
    {
        var first = Say<BattleToastMessage>(ToastMessageType.INFO, "a long enough message");
        var other = Say<BattleToastMessage>(ToastMessageType.WARNING, "another kind of message");
        stage.Screen.Wait(0.1);
        var second = Say<BattleToastMessage>(ToastMessageType.INFO, "a newer message than that");
        Assert.Equal((30, 1), (first.Object.Position.Y, first.canvasGroup.Alpha));
        stage.Screen.Wait(0.3);
        Assert.Equal([other, second], Shown);
        stage.Screen.Wait(1.5);
        Assert.Empty(Shown);
        Assert.True(Say<BattleToastMessage>(ToastMessageType.INFO, "out of the pool") is var again && (again == first || again == second));
    }

    [Theory]
    [InlineData(ToastMessageItemAlign.Center)]
    [InlineData(ToastMessageItemAlign.Top)]
    public void DifferentTypesDoNotCoverEachOther(ToastMessageItemAlign align)
    {
        foreach (var (type, text) in (ReadOnlySpan<(ToastMessageType, string)>)
            [(ToastMessageType.INFO, "short"), (ToastMessageType.WARNING, string.Join(' ', Enumerable.Repeat("words", 30))), (ToastMessageType.WARNING_RED, "three")])
            toasts.ToastMessage(type, text, align, new(0, -240, 0));
        stage.Screen.Wait(0.3);
        var edges = Shown.Select(static one =>
        {
            var corners = new Vector2[4];
            one.plate!.Box!.WorldCorners(corners);
            return (Lower: corners[0].Y, Upper: corners[1].Y);
        }).ToArray();
        Assert.True(edges[0].Lower >= edges[1].Upper - 0.01f && edges[1].Lower >= edges[2].Upper - 0.01f, string.Join(' ', edges));
    }

    /// Who gives what to whom has two lines.
    [Fact]
    public void TheCountDownLiesBelowALongGift()
    {
        toasts.ToastMessage(ToastMessageType.BATTLE_GET_RESOURCE, BattleToastMessageBattleGetResource.EncodeLabel("Somebody with a long name gives somebody else 1200 Gold", 1200, 0), ToastMessageItemAlign.Top, new(0, -240, 0));
        toasts.ToastMessage(ToastMessageType.COUNT_DOWN, "12");
        stage.Screen.Wait(0.3);
        Vector2[] gift = new Vector2[4], seconds = new Vector2[4];
        Shown[0].plate!.Box!.WorldCorners(gift);
        Shown[1].plate!.Box!.WorldCorners(seconds);
        Assert.True(gift[0].Y >= seconds[1].Y - 0.01f, $"{gift[0].Y} {seconds[1].Y}");
        Assert.InRange(gift[0].Y - seconds[1].Y, -0.01f, 60);
    }

    [Fact]
    public void ATouchSendsAwayAllButTheCountDown()
    {
        Say<BattleToastMessage>(ToastMessageType.INFO, "a long enough message");
        var seconds = Say<BattleToastMessageCountDown>(ToastMessageType.COUNT_DOWN, "12");
        stage.Screen.Wait(0.1);
        stage.App.Pointer.Press(new(10, 10));
        stage.Screen.Wait(0.3);
        Assert.Equal([seconds], Shown);
    }

    /// A quick tap is pressed and released within one frame, and what it says lives longer than that.
    [Fact]
    public void TheTapThatRaisedItDoesNotSendItAway()
    {
        stage.App.Post(() => Say<BattleToastMessage>(ToastMessageType.INFO, "a long enough message"));
        stage.App.Pointer.Press(new(10, 10));
        stage.App.Pointer.HostReleased();
        stage.Screen.Wait(0.5);
        Assert.Equal(1, Assert.Single(Shown).canvasGroup.Alpha);
        stage.App.Pointer.Press(new(10, 10));
        stage.Screen.Wait(0.4);
        Assert.Empty(Shown);
    }

    [Fact]
    public void MessagesOfTheBattleHangFromTheUpperEdge()
    {
        toasts.ToastMessage(ToastMessageType.INFO, "below the bar", ToastMessageItemAlign.Top, new(0, -240, 0));
        stage.Screen.Wait(0.3);
        Span<Vector2> corners = stackalloc Vector2[4];
        Shown[0].Object.Box!.WorldCorners(corners);
        var screen = toasts.Object.Box!;
        Assert.Equal(screen.Size.Y - 240 + 30, corners[1].Y - screen.Corner.Y - toasts.Object.World.M32, 0.01f);
    }

    [Fact]
    public void WhatWasEarnedStandsBesideIt()
    {
        var item = Say<BattleToastMessageBattleGetResource>(ToastMessageType.BATTLE_GET_RESOURCE, BattleToastMessageBattleGetResource.EncodeLabel("Tips", 0, 150));
        Assert.Equal(("Tips", false, true, "+150"), (item.txtLabel.Value, item.gold.Active, item.energy.Active, item.txtEnergy.Value));
        item = Say<BattleToastMessageBattleGetResource>(ToastMessageType.BATTLE_GET_RESOURCE, BattleToastMessageBattleGetResource.EncodeLabel("", 120000, 0));
        Assert.Equal((true, "+120K", false), (item.gold.Active, item.txtGold.Value, item.energy.Active));
        item = Say<BattleToastMessageBattleGetResource>(ToastMessageType.BATTLE_GET_RESOURCE, "Just words");
        Assert.Equal(("Just words", false, false), (item.txtLabel.Value, item.gold.Active, item.energy.Active));
    }

    [Fact]
    public void AMissingTowerIsShownOrNothing()
    {
        var item = Say<BattleToastMessageRequireTower>(ToastMessageType.BATTLE_REQUIRE_TOWER, "unpacked");
        Assert.Equal((false, false), (item.txtMessage.Enabled, item.towerThumb.visible));
        item = Say<BattleToastMessageRequireTower>(ToastMessageType.BATTLE_REQUIRE_TOWER, BattleToastMessageRequireTower.EncodeLabel(new() { uiResource = "bed", locName = "BED" }));
        Assert.Equal((true, true, "bed"), (item.txtMessage.Enabled, item.towerThumb.visible, item.towerThumb.spriteName));
    }
}
