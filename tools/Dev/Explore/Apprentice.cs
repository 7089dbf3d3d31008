using Engine;
using ZP.Game.Common;

namespace Dev;

/// A new player who presses what the hand in the lobby shows, plays the nights to which it leads, and closes whatever opens by itself.
sealed class Apprentice(LobbyStage stage)
{
    /// Frames in which the hand comes to its place, and glances for which it may let him look round.
    const int Glance = 50, Patience = 3;

    /// It points without a word.
    const string Hand = "the hand";

    /// Frames that a night may take.
    const int Longest = 60_000;

    int idle;

    /// What the hand said, in its order, and the popups between.
    public List<string> Heard { get; } = [];

    /// Told what he is shown, before he does it.
    public Action<string>? Looks { get; set; }

    App App => stage.App;

    static PopupItem? Top => PopupManager.Instance.popupItems.LastOrDefault();

    /// False: the hand leads nowhere any more.
    public bool FollowUntil(Func<bool> done, int steps = 200)
    {
        for (int i = 0; i < steps; i++)
        {
            for (int frame = 0; frame < Glance; frame++) App.Frame(LobbyStage.Frame);
            if (done()) return true;
            if (!stage.IsInLobby) Sleep();
            else if (TQRewardGettingLayer.Instance is { rewardViewComment.Active: true } gifts) Press("rewards", gifts.rewardViewComment);
            else if (TQRewardGettingLayer.Instance.IsGiving || App.Only<TQMainScene>()!.layerReady.GetActive()) continue;
            else if (TQTutorialManager.Instance is { cursor.Object.ActiveInTree: true } hand)
            {
                Looks?.Invoke(hand.tip.txtLabel.Value);
                for (int frame = 0; Looks != null && frame < Glance; frame++) App.Frame(LobbyStage.Frame);
                Press(hand.tip.txtLabel.Value is { Length: > 0 } tip ? $"\"{tip}\"" : Hand, hand.cursor.Object);
            }
            else if (Top is PopupBattleResult { btnReceive.Active: true } result) Press("result", result.btnReceive);
            else if (Top is PopupBuyProduct wanted && Heard[^1] is (['"', ..] or Hand)) Press("buys", wanted.costButton.Object);
            else if (Top is PopupScenarioCutScene { btnSkip.Active: false }) continue;
            else if (Top is { } popup) Close(popup);
            else if (++idle > Patience) return false;
        }
        return false;
    }

    void Press(string what, SceneObject one)
    {
        idle = 0;
        if (Heard.LastOrDefault() != what) Heard.Add(what);
        Pupil.Press(one);
    }

    void Close(PopupItem popup)
    {
        Heard.Add($"closes {popup.GetType().Name}");
        App.GoBack();
    }

    /// The battle's own hand leads him through the night.
    void Sleep()
    {
        Heard.Add(App.Scene.Name);
        var pupil = new SceneObject("pupil");
        pupil.KeepAcrossScenes();
        pupil.Add<Pupil>(one => one.Looks = Looks);
        for (int i = 0; i < Longest && !stage.IsInLobby; i++) App.Frame(1.0 / App.Clock.Rate);
        pupil.Destroy();
    }
}
