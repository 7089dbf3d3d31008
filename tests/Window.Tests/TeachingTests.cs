using System.Numerics;
using Dev;

namespace WindowTests;

/// A new player follows the hand from his first start on: whatever teaches him hides neither what it speaks of nor anything else that he could read.
public sealed class TeachingTests
{
    /// Pixels that nobody misses.
    const float Slack = 3;

    /// Steps in which he has seen everything.
    const int Lessons = 100, Openings = 5;

    /// What of the hand's picture is drawn, as parts of its width and height: the finger, and the rest.
    static readonly Area[] drawn = [new(0.28f, 0.56f, 0.42f, 0.74f), new(0.3f, 0.14f, 0.78f, 0.54f)];

    /// What he must have come to by then, or nobody has looked at it.
    static readonly string[] lessons =
    [
        "COM104", "COM105", "COM110", "COM111", "COM112", "TUTORIAL_1_TITLE", "NEWBIE_GUIDE_002", "NEWBIE_GUIDE_003", "NEWBIE_GUIDE_004", "NEWBIE_GUIDE_005",
        "NEWBIE_GUIDE_006", "NEWBIE_GUIDE_008", "NEWBIE_GUIDE_009", "NEWBIE_GUIDE_010", "OPENED_CALLS", "OPENED_CALLS_THERE", "OPENED_ROOMS", "OPENED_ROOMS_THERE"
    ];

    [Theory]
    [InlineData(720, 1280, TQLanguageType.EN)]
    [InlineData(720, 1600, TQLanguageType.KO)]
    [InlineData(1280, 720, TQLanguageType.EN)]
    [InlineData(1280, 720, TQLanguageType.KO)]
    public void Nothing_lies_on_what_it_speaks_of(int width, int height, TQLanguageType language)
    {
        Assert.NotEqual("", Repository.Content);
        bool hasStrayed = false;
        var (faults, heard) = (new List<string>(), new List<string>());
        using var stage = new LobbyStage((level, text) => { if (level == LogLevel.Error) faults.Add(text); }, new NoCard(width, height), language);
        Reader.Come(faults);
        var apprentice = new Apprentice(stage) { Looks = Look };
        apprentice.FollowUntil(static () => false, Lessons);
        stage.GrowRich();
        for (int i = 0; i < Openings; i++)
        {
            apprentice.FollowUntil(static () => false, 4);
            stage.GoToLobby();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        string[] missed = [.. lessons.Where(key => !heard.Exists(said => said.Contains(key.GetML("").Trim())))];
        Assert.True(missed.Length == 0, $"{string.Join(' ', missed)} never came, only\n{string.Join('\n', heard)}");

        void Look(string said)
        {
            heard.Add(said);
            var hand = TQTutorialManager.Instance;
            var words = new List<Word>();
            Canvas.FindWords(stage.App, new(0, 0, width, height), words);
            var picture = hand.cursor.handNormal.Active ? hand.cursor.handNormal : hand.cursor.handPress;
            List<(string Name, Area Place)> over = [.. drawn.Select(part => ("the hand", Part(picture, part)))];
            if (hand.tip.Object.Active) over.Add(("the bubble", Part(hand.tip.Object, new(0, 0, 1, 1))));
            foreach (var (name, place) in over)
            {
                foreach (var word in words)
                    if (!word.IsButton && Canvas.Of(word.One)?.World == null && Covers(place, word.Place)) faults.Add($"{stage.App.Scene.Name}, '{said}': {name} lies on '{word.One.Own<Text>()?.Value}' of {word.One.Path}");
                if (name == "the bubble" && Covers(place, Part(hand.cursor.tipPositionTarget, new(0, 0, 1, 1)))) faults.Add($"'{said}': {name} lies on the thing");
            }
            if (hasStrayed || BattleUIManager.Instance?.MainProcessUI.Object.Find<BuildUI>() is not { IsShowed: true } menu) return;
            hasStrayed = true; // to another tab, once
            menu.categoryButtons[1].isOn = true;
        }
    }

    /// Reads along in the nights: no message lies on what stands round the board, on what the hand says, or on another message.
    sealed class Reader : Component
    {
        /// Frames from one look to the next.
        const int Glance = 5;

        readonly List<Word> words = [];
        List<string> faults = null!;

        public static void Come(List<string> faults)
        {
            var one = new SceneObject("reader");
            one.KeepAcrossScenes();
            one.Add<Reader>(it => it.faults = faults);
        }

        protected override void LateFrame()
        {
            if (App.Clock.Frames % Glance != 0 || BattleUIManager.Instance == null) return;
            // Those that come or go are on their way.
            var messages = ToastMessageManager.Instansce.objectTransform.All<ToastMessageItem>().FindAll(static one => one.plate != null && one.canvasGroup.Alpha > 0.99f);
            if (messages.Count == 0) return;
            words.Clear();
            Canvas.FindWords(App, new(0, 0, App.Host.Graphics!.Width, App.Host.Graphics.Height), words);
            // A parcel drifts by, and the battle's own things walk about.
            List<(string Name, Area Place)> others = [.. words.Where(static word => Canvas.Of(word.One)?.World == null && word.One.FindAbove<SupplyBoxUI>() == null && word.One.FindAbove<BoardTouch>() == null).Select(static word => (word.One.Path, word.Place))];
            if (TQTutorialManager.Instance is { cursor.Object.ActiveInTree: true, tip.Object: { ActiveInTree: true } tip }) others.Add(("the bubble", Canvas.AreaOf(tip)));
            foreach (var message in messages)
            {
                var place = Canvas.AreaOf(message.plate!);
                foreach (var (name, other) in others)
                    if (name != $"{message.GetMsgType()}" && Covers(place, other)) Tell(message, name); // the last of its type goes at once
                others.Add(($"{message.GetMsgType()}", place));
            }
        }

        void Tell(ToastMessageItem message, string other)
        {
            string fault = $"{TQTutorialManager.Instance.App.Scene.Name} '{message.Object.Find<Text>()?.Value}' ({message.GetMsgType()}) lies on {other}";
            if (!faults.Contains(fault)) faults.Add(fault);
        }
    }

    static bool Covers(Area one, Area other) => one.Within(other) is { Width: > Slack, Height: > Slack };

    /// In window pixels.
    static Area Part(SceneObject one, Area part)
    {
        var (corner, size) = (one.Box!.Corner, one.Box.Size);
        return new Area(corner.X + part.Left * size.X, corner.Y + part.Bottom * size.Y, corner.X + part.Right * size.X, corner.Y + part.Top * size.Y).In(Canvas.PlaceOf(one)!.Value);
    }
}
