namespace Engine.Tests;

/// Whatever changes in whatever order, the layout must end where it would if everything were laid out anew.
public class LayoutChangeTests
{
    readonly Random random = new(5);

    [Fact]
    public void ChangesEndWhereAFreshLayoutWould()
    {
        for (int round = 0; round < 400; round++)
        {
            using var app = new App();
            var root = new SceneObject("root");
            root.MakeBox().Place(0, 0, 400, 400);
            root.Box!.Flow = Flow.Column;
            for (int i = 0; i < 25; i++) Grow(Any(root));
            for (int step = 0; step < 40; step++)
            {
                string change = Change(Any(root), root);
                app.Frame(0.02);
                string settled = Places(root);
                Refresh(root);
                root.Box.Mark();
                app.Frame(0.02);
                string fresh = Places(root);
                if (settled != fresh) Assert.Fail($"round {round}, step {step}, {change}:\n{settled}\n{fresh}");
            }
        }
    }

    string Change(SceneObject one, SceneObject root)
    {
        if (one == root) { Grow(one); return "grow root"; }
        int what = random.Next(12);
        switch (what)
        {
            case 0 or 1: one.Active = !one.Active; break;
            case 2 or 3 or 4: if (one.Own<Words>() is { } words) words.Text = random.Next(3) == 0 ? "" : new('x', random.Next(9)); break;
            case 5: one.Box!.Width = Side(); break;
            case 6: one.Box!.Height = Side(); break;
            case 7: one.Index = random.Next(4); break;
            case 8: Grow(one); break;
            case 9: foreach (var word in one.Clone(one.Parent).All<Words>()) word.Text = new('x', random.Next(9)); break;
            case 10: one.Box!.Gap = random.Next(9); break;
            default: if (random.Next(3) == 0) one.DestroyNow(); else one.Box!.Anchor(Vector2.Zero, new(1, 0.5f), new(-5, 0)); break;
        }
        return $"{what} of {(one.Exists ? one.Path : "one destroyed")}";
    }

    void Grow(SceneObject under)
    {
        if (under.Own<Words>() != null) return;
        var one = new SceneObject($"{random.Next(1000)}", under);
        if (random.Next(3) == 0) one.Add<Words>(words => words.text = new('x', random.Next(5)));
        var box = one.MakeBox();
        box.Flow = one.Own<Words>() != null ? Flow.Text : (Flow)random.Next(4);
        if (random.Next(2) == 0) box.Width = Side();
        if (random.Next(2) == 0) box.Height = Side();
        box.Columns = 2;
        if (random.Next(3) == 0) box.Align = Align.Center;
    }

    Length Side() => random.Next(4) switch { 0 => Length.Content, 1 => Length.Part(0.5f), 2 => Length.Share(random.Next(1, 3)), _ => random.Next(10, 90) };

    SceneObject Any(SceneObject root)
    {
        var at = root;
        while (at.Children.Count > 0 && random.Next(4) > 0) at = at.Children[random.Next(at.Children.Count)];
        return at;
    }

    static void Refresh(SceneObject one)
    {
        one.Box!.Forget();
        one.Box.IsStale = true;
        foreach (var child in one.Children) Refresh(child);
    }

    static string Places(SceneObject one, string indent = "")
    {
        if (!one.Active || one.Box!.Now == default) return "";
        string own = FormattableString.Invariant($"{indent}{one.Name} {one.Rest.X:0.#} {one.Rest.Y:0.#} {one.Box.Now.X:0.#} {one.Box.Now.Y:0.#}\n");
        return own + string.Concat(one.Children.Select(child => Places(child, indent + " ")));
    }
}
