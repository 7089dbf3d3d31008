using Engine;
using Engine.Desktop;
using ZP.Game.Common;

namespace Dev;

/// The stack of popups, with the game's own prefabs.
static class PopupBench
{
    public static readonly (string, Action)[] Measures = [("opening and closing a question, with two frames|opening and closing a list of four rows, with two frames", OpenAndClose)];

    static void OpenAndClose()
    {
        Prefabs.Know(typeof(PopupManager).Assembly);
        using var app = new App(new Host { Content = Folders.Content });
        var manager = app.Prefabs.Load("PopupManager").Clone().Get<PopupManager>();
        manager.Initialization();
        var question = Bench.Measure(() => Run(() => manager.OpenConfirm("Notice", "Leave the ward?", static () => { }, static () => { })));
        Bench.Row("opening and closing a question, with two frames", question, "under 1 ms");
        Bench.Row("opening and closing a list of four rows, with two frames", Bench.Measure(() => Run(() => manager.OpenPopup<PopupSampleB>())), "under 1 ms");

        void Run(Action open)
        {
            open();
            app.Frame(1 / 60.0);
            manager.CloseAllPopup();
            app.Frame(1 / 60.0);
        }
    }
}
