using Dev;
using ZP.Game.Common;

namespace WindowTests;

/// Escape and Enter in a shared night, pressed by somebody who doesn't look.
public sealed class HurryInRoomTests : RoomNight
{
    const int Presses = 60;

    readonly Random chance = new(1);
    int asked;

    /// Neither behind the cover, where she has paid and waits for the others, nor left alone, when she need not stay.
    [Fact]
    public void Nobody_gives_up_a_shared_night_without_looking()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        ward.Gather(1, ann, bob);
        ann.Do(ann.Room.StartGame);
        Until("Ann does not wait.", () => ann.Ask(static () => App.Current.Only<TQMultiplayCampaign>()) is { loadingObject.Active: true });
        Press(ann, () => ann.App.Frame(0.02)); // Bob's machine is slow
        Until("The night does not begin.", () => ward.AllPlay);
        bob.Do(bob.Room.ExitRoom);
        Until("Bob stays.", () => ann.Room.Relay.Players.Count == 1);
        Press(ann, () => Pass(1));
    }

    void Press(WardMember member, Action frame)
    {
        asked = 0;
        for (int i = 0; i < Presses; i++)
        {
            if (chance.Next(3) == 0) Assert.Null(member.Ask(() => Pile.GoBack(member.App, frame)));
            else member.App.Keys.Tap(Key.Enter);
            for (int frames = chance.Next(2, 12); frames > 0; frames--) frame();
            if (member.Ask(static () => PopupManager.Instance.popupItems is [.., PopupConfirm])) asked++;
        }
        Assert.NotEqual(0, asked);
        Assert.Equal((true, "TQMultiplayCampaign", false), (member.Room.Relay.IsInRoom, member.App.Scene.Name, member.App.Quits));
    }
}
