using System.Collections;

namespace Engine;

/// Copies a tree. References into it lead to the copies, all others stay.
static class Cloner
{
    internal static SceneObject Copy(SceneObject original, SceneObject? parent, bool template)
    {
        var copy = Shape(original, template);
        copy.Place(parent);
        Fill(original, copy);
        Forget(original);
        copy.Refresh();
        return copy;
    }

    /// The tree without its contents, each original knowing its copy.
    static SceneObject Shape(SceneObject original, bool template)
    {
        var copy = new SceneObject(original.App, original.Name, template);
        original.Twin = copy;
        copy.CopyLooks(original);
        foreach (var component in original.ComponentList)
        {
            if (component.Gone) continue;
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Kind = component.Kind;
            component.Twin = twin;
            copy.Take(twin);
        }
        foreach (var child in original.ChildList)
            if (!child.Gone) Shape(child, template).PlaceUnder(copy);
        return copy;
    }

    static void Fill(SceneObject original, SceneObject copy)
    {
        foreach (var component in original.ComponentList)
        {
            if (component.Twin is not { } twin) continue;
            if (!component.Enabled) twin.Enabled = false;
            CopyFields(component, twin, component.Kind.Saved);
        }
        int at = 0;
        foreach (var child in original.ChildList)
            if (!child.Gone) Fill(child, copy.ChildList[at++]);
    }

    static void Forget(SceneObject original)
    {
        original.Twin = null;
        foreach (var component in original.ComponentList) component.Twin = null;
        foreach (var child in original.ChildList) Forget(child);
    }

    static void CopyFields(object from, object to, Saved[] fields)
    {
        foreach (var saved in fields)
        {
            object? value = saved.Field.GetValue(from);
            if (value is EventBase { BoundCount: 0 }) continue;
            saved.Field.SetValue(to, saved.What == Saved.Kind.Value ? value : Carry(value, saved.What));
        }
    }

    static object? Carry(object? value, Saved.Kind kind) => (value, kind) switch
    {
        (null, _) or (_, Saved.Kind.Value) => value,
        (SceneObject one, _) => one.Twin ?? one,
        (Component one, _) => one.Twin ?? one,
        (EventBase one, _) => one.CloneBound(static target => target.Twin ?? target),
        (IList list, Saved.Kind.List or Saved.Kind.Array) => CarryAll(list),
        _ => CarryCopy(value)
    };

    static object CarryCopy(object value)
    {
        var copy = Activator.CreateInstance(value.GetType())!;
        (value as ISavedListener)?.OnBeforeSerialize();
        CopyFields(value, copy, Saved.Of(value.GetType()));
        (copy as ISavedListener)?.OnAfterDeserialize();
        return copy;
    }

    static object CarryAll(IList list)
    {
        var type = list.GetType();
        var element = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        var kind = Saved.KindOf(element)!.Value;
        if (list is Array array)
        {
            var copy = (Array)array.Clone();
            if (kind != Saved.Kind.Value)
                for (int i = 0; i < copy.Length; i++) copy.SetValue(Carry(copy.GetValue(i), kind), i);
            return copy;
        }
        var copies = (IList)Activator.CreateInstance(type)!;
        foreach (var item in list) copies.Add(Carry(item, kind));
        return copies;
    }
}
