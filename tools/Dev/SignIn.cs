using System.Reflection;
using Engine;
using Morvale.Debugging;
using Servers;
using ZP.Game.Common;

namespace Dev;

/// Comes into the game as a new player does, by its own screens, over servers that answer in the very call.
static class SignIn
{
    const double Frame = 1 / 60.0;

    /// What the root says of every lobby that opens after the start: it is no second start.
    public const string Arrival = "TQRootV2 는 이미 초기화 되어 있습니다.";

    /// To the lobby.
    public static void Run(App app, TQLanguageType language)
    {
        using var turn = app.Use();
        QuickStart.Play(app, language, "TQPreloadScene", Task.FromResult(DirectHost.CentralUrl));
        Until(app, "There are no house rules.", () => app.Only<UIPreloadWarningLayer>() != null);
        app.Frame(Frame);
        app.Only<UIPreloadWarningLayer>()!.Select(language);
        app.Only<UIPreloadWarningLayer>()!.Agree();
        Until(app, "There are no terms.", () => app.Only<PopupTerms>() != null);
        app.Only<PopupTerms>()!.OnSelectAll();
        app.Only<PopupTerms>()!.OnConfirm();
        Until(app, "Nobody can sign in.", () => app.Only<TQPreloadScene>()!.signUpLayer.Active);
        app.Only<TQPreloadScene>()!.OnSignUpGuest();
        Until(app, "The lobby does not open.", () => app.Only<UILayerMain>() != null);
        PopupManager.Instance.CloseAllPopup();
    }

    /// By its class. False when there is none. What its Show asks for is none or zero: others are reached by pressing.
    public static bool Open(App app, string popup)
    {
        using var turn = app.Use();
        if (typeof(PopupItem).Assembly.GetTypes().FirstOrDefault(type => type.Name == popup && type.IsSubclassOf(typeof(PopupItem))) is not { } type) return false;
        object opened = typeof(PopupManager).GetMethod(nameof(PopupManager.OpenPopup))!.MakeGenericMethod(type).Invoke(PopupManager.Instance, null)!;
        var show = type.GetMethods().Where(static method => method.Name == "Show").MinBy(static method => method.GetParameters().Length);
        show?.Invoke(opened, [.. show.GetParameters().Select(Nothing)]);
        return true;
    }

    static object? Nothing(ParameterInfo parameter) =>
        parameter.HasDefaultValue ? parameter.DefaultValue : parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null;

    static void Until(App app, string otherwise, Func<bool> done)
    {
        for (int i = 0; i < 6000 && !done(); i++) app.Frame(Frame);
        if (!done()) throw new TimeoutException(otherwise);
    }
}
