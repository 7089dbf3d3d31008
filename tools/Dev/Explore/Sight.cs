using Engine;
using ZP.Game.Common;

namespace Dev;

/// What a player sees at a moment: what is there, what it says, and which pictures it shows. Not where it is: much moves by itself.
sealed class Sight
{
    readonly Dictionary<SceneObject, int> seen = [];
    readonly HashSet<SceneObject> passing = [];
    readonly string scene;
    readonly int popups;

    public Sight(App app)
    {
        scene = app.Scene.Name;
        popups = PopupManager.Instance.popupItems.Count;
        foreach (var canvas in app.All<Canvas>())
            if (canvas.Outer == null && canvas.Object.Find<TQTutorialManager>() == null)
                Look(canvas.Object, IsPassing(canvas.Object));
    }

    /// What differs from an earlier sight, in a word; none where all is as it was. What changes by itself does not count, nor what only
    /// goes away after a while.
    public string? Against(Sight before, HashSet<string> restless)
    {
        if (scene != before.scene) return $"scene {scene}";
        if (popups != before.popups) return "popups";
        foreach (var (one, looks) in seen)
            if ((!before.seen.TryGetValue(one, out int then) || then != looks) && !restless.Contains(one.Path)) return one.Path;
        foreach (var one in before.seen.Keys)
            if (!seen.ContainsKey(one) && !before.passing.Contains(one) && !restless.Contains(one.Exists ? one.Path : "")) return "gone " + one.Name;
        return null;
    }

    /// The paths of what says or shows something else without a press, such as clocks.
    public void Note(Sight before, HashSet<string> restless)
    {
        foreach (var (one, looks) in seen)
            if (before.seen.TryGetValue(one, out int then) && then != looks) restless.Add(one.Path);
    }

    /// Messages, tips and the cover of a wait go away by themselves.
    static bool IsPassing(SceneObject one) => one.Find<ToastMessageManager>() != null || one.Find<TQTooltipManager>() != null || one.Find<TQLoadingLayer>() != null;

    void Look(SceneObject one, bool passes)
    {
        var looks = new HashCode();
        foreach (var component in one.Components)
            switch (component)
            {
                case Text text: looks.Add(text.Value); break;
                case Picture picture: looks.Add(picture.Sprite?.Name); looks.Add(picture.Enabled); break;
                case Toggle toggle: looks.Add(toggle.On); break;
                case TextField field: looks.Add(field.HasFocus); break;
                case Scroll scroll: looks.Add((int)(scroll.Offset.X + scroll.Offset.Y) / 40); break;
            }
        if (one.Own<TQTooltip>() != null) looks.Add(one.Position); // the same tip may belong to another thing
        seen[one] = looks.ToHashCode();
        if (passes) passing.Add(one);
        foreach (var child in one.Children)
            if (child.Active) Look(child, passes);
    }
}
