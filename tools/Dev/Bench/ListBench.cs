using Engine;
using Morvale.UI;

namespace Dev;

/// Long lists.
static class ListBench
{
    public static readonly (string, Action)[] Measures =
        [("a list of 10,000 rows: a frame at rest|a list of 10,000 rows: a frame of a quick throw|a list of 10,000 rows: a frame with all rows new", Scroll)];

    public sealed class Row : MVListItem
    {
        public SceneObject label;

        public override void DrawItem(bool selected)
        {
            label.Get<InterfaceBench.Label>().length = 60 + (int)_data! % 50;
            label.Box!.Mark();
        }

        public override void ClearItem() { }
    }

    static void Scroll() => InterfaceBench.With("<box w=\"720\" h=\"1280\"><Canvas/><list w=\"672\" h=\"1000\" gap=\"10\" listItem=\"mail\"><MVList/></list></box>", (app, screen) =>
    {
        var list = screen.Find<MVList>()!;
        var scroll = screen.Find<Scroll>()!;
        list.SetData([.. Enumerable.Range(0, 10_000).Select(number => (object)number)]);
        Bench.Row("a list of 10,000 rows: a frame at rest", Bench.Measure(() => app.Frame(1 / 60.0)), "no allocation");
        Bench.Row("a list of 10,000 rows: a frame of a quick throw", Bench.Measure(() => Move(64)), "no allocation");
        Bench.Row("a list of 10,000 rows: a frame with all rows new", Bench.Measure(() => Move(1280)), "no allocation");

        void Move(float way)
        {
            scroll.Offset = new(0, (scroll.Offset.Y + way) % scroll.Furthest.Y);
            app.Frame(1 / 60.0);
        }
    }, InterfaceBench.Row.Replace("<Part/>\n", "<Row/>\n"));
}
