/*
 * Tests badges with a small manager and view of its own: rules are registered per type, views list
 * the types they care about, and the manager asks the rules at intervals and shares the answers.
 * The tests switch answers through On, read from Asked what was really asked, and look at the
 * active children of a view to see its marker. Time passes only through Wait or single frames.
 */
using Morvale.Badge;

namespace Game.Tests;

public enum Mark { Dot, Arrow }
public enum News { Mail, Card, Unknown }

public sealed class NewsBadges : MVBadgeManager<Mark, News>
{
    public readonly List<string> Asked = [];
    public readonly HashSet<string> On = [];

    protected override void InitBadges()
    {
        // The value becomes part of the question, so options with different values can get
        // different answers. Unknown gets no rule on purpose.
        RegisterBadge(News.Card, 1, value => Ask($"card {value!.IntValue}"));
        RegisterBadge(News.Mail, 1, _ => Ask("mail"));
    }

    bool Ask(string what)
    {
        Asked.Add(what);
        return On.Contains(what);
    }
}

public sealed class NewsView : MVBadgeView<Mark, News>
{
    /// <summary>
    /// Looked up at each use, because the manager may be destroyed while a view lives on.
    /// </summary>
    protected override MVBadgeManager<Mark, News>? _badgeManager => App.Only<NewsBadges>();
}

public sealed class BadgeTests : IDisposable
{
    readonly App app = new();
    readonly NewsBadges badges;

    public BadgeTests()
    {
        badges = new SceneObject("badges").Add<NewsBadges>(one =>
        {
            one.defaultBadgePrefab = new SceneObject("dot");
            one.customStyles = [new() { style = Mark.Arrow, badgePrefab = new SceneObject("arrow") }];
        });
        badges.Initialization();
        // Repeated on purpose: a second call must neither fail nor disturb the rules.
        badges.Initialization();
        Wait(1); // in the first moments after the start a rule has not been asked yet
    }

    public void Dispose() => app.Dispose();

    void Wait(double seconds)
    {
        // The small margin keeps rounding errors in the sum from adding a frame.
        for (double at = 0; at < seconds - 0.001; at += 0.05) app.Frame(0.05);
    }

    NewsView Show(params (News Type, Mark Style)[] options)
    {
        // The order matters: the first option with an active badge decides the marker.
        var view = new SceneObject("view").Add<NewsView>(one =>
            one.options = [.. options.Select(option => new NewsView.MVBadgeViewOption { type = option.Type, style = option.Style })]);
        app.Frame(0.05);
        return view;
    }

    /// <summary>
    /// Names are cut at the first space, so that whatever follows the template's name does not
    /// count.
    /// </summary>
    static string Marker(NewsView view) => string.Join(',', view.Object.Children.Where(child => child.Active).Select(child => child.Name.Split(' ')[0]));

    [Fact]
    public void AViewShowsTheFirstActiveBadgeOnly()
    {
        badges.On.UnionWith(["mail", "card -1"]);
        var view = Show((News.Unknown, Mark.Arrow), (News.Mail, Mark.Arrow), (News.Card, Mark.Dot));
        Assert.Equal("arrow", Marker(view));
        // Unknown has no rule and is passed over. Mail is active, so the card after it need not be
        // asked; its value would be -1, the default.
        Assert.DoesNotContain("card -1", badges.Asked);
        badges.On.Remove("mail");
        Wait(1.3);
        Assert.Equal("dot", Marker(view));
        // The arrow is switched off but stays a child, next to the dot.
        Assert.Equal(2, view.Object.Children.Count);
        badges.Enabled = false;
        Wait(0.6);
        Assert.Equal("", Marker(view));
    }

    [Fact]
    public void ViewsShareAnswers()
    {
        NewsView first = Show((News.Card, Mark.Dot)), second = Show((News.Card, Mark.Dot));
        second.ClearValue(News.Card);
        badges.Asked.Clear();
        Wait(2);
        // Two views with equal type and value share one question a second; asking separately would
        // give about twice as many.
        Assert.InRange(badges.Asked.Count, 2, 3);
        first.SetValue(News.Card, 7);
        // The second view has no Unknown option, so this value must reach no rule.
        second.SetValue(News.Unknown, 8);
        badges.Asked.Clear();
        Wait(0.7);
        Assert.Contains("card 7", badges.Asked);
        Assert.DoesNotContain("card 8", badges.Asked);
    }

    [Fact]
    public void SwitchingAViewCountsAtOnce()
    {
        badges.On.Add("mail");
        var view = Show((News.Mail, Mark.Dot));
        view.active = false;
        // Read without a frame in between: hiding does not wait for the next update.
        Assert.Equal("", Marker(view));
        Wait(1);
        Assert.Equal("", Marker(view));
        app.Clock.Scale = 0; // a pause does not hold it up
        app.Frame(0.05);
        view.active = true;
        Assert.Equal("dot", Marker(view));
        badges.On.Clear();
        app.Frame(0.05);
        // Setting active again, even without a change, fetches the current answer.
        view.active = true;
        Assert.Equal("", Marker(view));
    }

    [Fact]
    public void AnswersThatNobodyWantsAreForgotten()
    {
        var value = new MVBadgeViewOptionValue();
        Assert.Equal("-1--1--", value.GetKey());
        badges.IsActivated(News.Mail, value, 0);
        var runner = badges.GetRunner(News.Mail, value);
        // An empty string counts as the same value as none, so both lead to the same runner.
        Assert.Same(runner, badges.GetRunner(News.Mail, new() { StringValue = "" }));
        Wait(3);
        Assert.Same(runner, badges.GetRunner(News.Mail, value));
        // Three seconds without a question are tolerated; after four more the old runner has been
        // dropped and a new one is made.
        Wait(4);
        Assert.NotSame(runner, badges.GetRunner(News.Mail, value));
        Assert.Null(badges.GetRunner(News.Unknown, value));
    }

    [Fact]
    public void MarkersGoBackToTheirPoolWhileThereIsOne()
    {
        badges.On.Add("mail");
        var view = Show((News.Mail, Mark.Dot));
        var marker = view.Object.Children[0];
        // The marker is taken out before its view goes, and returns to the pool named after its
        // template.
        view.Object.Destroy();
        app.Frame(0.05);
        Assert.True(marker.Exists);
        Assert.Equal("dot Pool", marker.Parent!.Name);

        var last = Show((News.Mail, Mark.Dot));
        // Now the pool goes first, so the marker has nowhere to return to and must be destroyed
        // with its view.
        badges.Object.Destroy();
        app.Frame(0.05);
        marker = last.Object.Children[0];
        last.Object.Destroy();
        app.Frame(0.05);
        Assert.False(marker.Exists);
    }
}
