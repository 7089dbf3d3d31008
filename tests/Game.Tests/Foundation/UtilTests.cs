using System.Globalization;
using Morvale.Utils;

namespace Game.Tests;

public class UtilTests
{
    [Theory]
    [InlineData(90061, false, "1d 1h")]
    [InlineData(90061, true, "1d")]
    [InlineData(7325, false, "2h 2m")]
    [InlineData(125.9, false, "2m 5s")]
    [InlineData(59, false, "59s")]
    [InlineData(0, true, "0s")]
    public void TimeLeftByItsLargestUnit(double seconds, bool isShort, string text) => Assert.Equal(text, MVDateUtil.RemainDayTime(seconds, isShort));

    [Fact]
    public void TimeLeftInDigits()
    {
        Assert.Equal(["01:02:05", "01 : 02 : 05", "01h02m05s", "01h 02m 05s"],
            new[] { (false, false), (false, true), (true, false), (true, true) }.Select(form => MVDateUtil.RemainHourMinSecTime(3725, form.Item1, form.Item2)));
        Assert.Equal(("100:00:59", "01h02m", "62:05"),
            (MVDateUtil.RemainHourTime(360059.9, false), MVDateUtil.RemainHourMinTime(3725, true, false), MVDateUtil.RemainMinTime(3725, false)));
    }

    [Theory]
    [InlineData(86400001, "ONLY_LEFT_DAY[1]")]
    [InlineData(86400000, "ONLY_LEFT_HOUR[24]")]
    [InlineData(60001, "ONLY_LEFT_MIN[1]")]
    [InlineData(59999, "ONLY_LEFT_SEC[59]")]
    [InlineData(1000, "ONLY_LEFT_ZERO")]
    public void TimeLeftInWords(double milliseconds, string text)
    {
        using var scratch = new Scratch();
        using var app = scratch.Start();
        scratch.Speak(app);
        Assert.Equal(text, MVDateUtil.AgoTimeString(milliseconds));
    }

    [Fact]
    public void DatesFollowTheCulture()
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("de-DE");
        try
        {
            Assert.Equal("02.01.1970 00:00:01 (UTC)", MVDateUtil.ToDateString(86401, useUTC: true));
            Assert.Equal("01.01.1970 00:00:00 ~ 02.01.1970 00:00:00 (UTC)", MVDateUtil.ToPeriodDateString(0, 86400, useUTC: true));
        }
        finally { CultureInfo.CurrentCulture = before; }
    }

    /// And then as the game's language wants it, whatever the player's machine speaks.
    [Fact]
    public void DatesFollowTheGamesLanguage()
    {
        using var scratch = new Scratch();
        using var app = scratch.Start();
        scratch.Speak(app, (TQLanguageType.EN, "DATE_FORMAT,d MMM yyyy HH:mm"));
        Assert.Equal(("2 Jan 1970 00:00", "Dec"), (MVDateUtil.DateToString(86401, useUTC: true), MVDateUtil.MonthToString(new(2026, 12, 27))));
    }

    [Theory]
    [InlineData("100", "100")]
    [InlineData("1000", "1,000")]
    [InlineData("1234567.1234", "1,234,567.1234")]
    [InlineData("-100000", "-100,000")]
    [InlineData("1000K", "1000K")]
    [InlineData("", "")]
    public void Commas(string number, string text) => Assert.Equal(text, MVNumberUtil.InsertComma(number));

    [Theory]
    [InlineData(7.5, 7)]
    [InlineData(0, 0)]
    [InlineData(1000, 100)]
    public void TheLargestStepThatIsAllowed(double limit, double step) => Assert.Equal(step, MVNumberUtil.GetNearValueBinary(0, 100, x => x <= limit));

    [Theory]
    [InlineData("nurse.joy@ward-7.com", true)]
    [InlineData("nurse@ward.com\n", false)]
    [InlineData("nurse@ward", false)]
    [InlineData(null, false)]
    public void Addresses(string? text, bool isOne) => Assert.Equal(isOne, MVStringUtil.IsEmailFormat(text));

    [Fact]
    public void PartsOfTexts()
    {
        foreach (char one in "{}[]()/\\?.,;:|*~`!^-_+<>@#$%&='\"") Assert.True(MVStringUtil.CheckingSpecialText($"a{one}"), one.ToString());
        Assert.False(MVStringUtil.CheckingSpecialText("Bett 7 é"));
        Assert.Equal("Night 7, 밤!", MVStringUtil.DeleteEmoji("Night👩‍⚕️🛏️ 7,☕ 밤!"));
        Assert.Equal(("a b", "a+b", "a😀b"), (MVStringUtil.FilterEmojiNSymbol("a😀+ b€", false, false), MVStringUtil.FilterEmojiNSymbol("a😀+b", false, true), MVStringUtil.FilterEmojiNSymbol("a😀b", true, false)));
        Assert.Equal(("ab", "bc", "abc"), (MVStringUtil.Left("abc", 2), MVStringUtil.Right("abc", 2), MVStringUtil.Right("abc", 5)));
    }

    [Theory]
    [InlineData("ko-KR", "KO")]
    [InlineData("zh-CN", "ZH_CN")]
    [InlineData("zh-TW", "ZH_TW")]
    [InlineData("id-ID", "IN")]
    [InlineData("nb-NO", "NO")]
    [InlineData("sw-KE", "EN")]
    public void LanguageCodes(string culture, string code) => Assert.Equal(code, MVLocaleUtil.Code(new(culture)));

    [Fact]
    public void LinesAndRectangles()
    {
        LinerEquation slanted = new(new(0, 1), new(2, 3)), upright = new(new(3, 0), new(3, 9)), flat = new(new(0, 2), new(5, 2));
        Assert.Equal(MathF.Sqrt(2), slanted.Distance(new(2, 1)), 5);
        Assert.Equal((new Vector2(1, 2), new Vector2(3, 4), new Vector2(1, 2)), (slanted.LineCrossPoint(new(2, 1)), upright.LineCrossPoint(new(7, 4)), flat.LineCrossPoint(new(1, 9))));
        Area bed = new(0, 0, 2, 2);
        Assert.True(MVCollisionUtil.AABB(bed, new(2, 2, 3, 3)));
        Assert.False(MVCollisionUtil.AABB(bed, new(2.1f, 0, 3, 3)));
        Assert.True(MVCollisionUtil.LinecastAll(new(-5, 2.4f), new(5, 2.4f), 1, bed));
        Assert.False(MVCollisionUtil.LinecastAll(new(-5, 2.6f), new(5, 2.6f), 1, bed));
        Assert.False(MVCollisionUtil.LinecastAll(new(1, 5), new(1, 9), 1, bed));
        Assert.Equal(new Vector3(2, 0, 0), MVTransformUtil.getContactPoint(Vector3.UnitX, new(2, 7, 0), Vector3.Zero, new(9, 0, 0)));
    }

    [Fact]
    public void ObjectsAreToldByTheirNames()
    {
        var log = new List<string>();
        using var app = new App { Logged = (level, text) => log.Add($"{level} {text}") };
        var one = new SceneObject("c", new SceneObject("b", new SceneObject("a", new SceneObject("root"))));
        Assert.Equal(["c", "b", "a"], MVTransformUtil.GetHierarchyObjectTree(one));
        Assert.Empty(MVTransformUtil.GetHierarchyObjectTree(app.Find("root")!));
        one.Add<MVGameObjectComment>(comment => (comment.comment, comment.printLog, comment.logType) = ("loose", true, MVGameObjectComment.LogType.Warning));
        app.Frame(0.1);
        Assert.Equal(["Warning [GameObjectComment] loose at -> \n c>b>a"], log);
        Assert.Equal(typeof(MVGameObjectComment), MVClassUtil.GetType("Morvale.Utils.MVGameObjectComment"));
    }

    [Fact]
    public void APressBesideAPanelIsNoticedInItsFrame()
    {
        using var app = new App();
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var panel = new SceneObject("panel", canvas);
        panel.MakeBox().Place(100, 100, 200, 200);
        bool[] seen = [.. new Vector2[] { new(150, 1100), new(50, 1100), new(150, 800) }.Select(at =>
        {
            app.Pointer.Press(at);
            app.Frame(0.1);
            return MVTransformUtil.IsTouchedOutside(panel);
        })];
        Assert.Equal([false, true, true], seen);
        app.Frame(0.1);
        Assert.False(MVTransformUtil.IsTouchedOutside(panel));
    }
}
