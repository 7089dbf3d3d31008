/*
 * Fills the fields of components and of the values nested in them from a Piece. FillFields hands
 * each attribute to Set and each group of equally named inner elements to SetInner, which builds
 * its values through Make and may come back to FillFields for deeper ones. Set reads plain values
 * at once with PrefabValues, while references, events and names go to links. Mistakes are mostly
 * gathered rather than thrown, so one build can report many, and the work goes on after each.
 */
using System.Reflection;

namespace Engine;

/// From attributes and inner elements to the fields of components.
sealed partial class PrefabBuilder
{
    void FillFields(object target, Piece piece, SceneObject around)
    {
        // An id names the component for links, unless its class has a field called id: then it is
        // set like any other attribute.
        foreach (var given in piece.Fields)
            if (given.Name == "id" && target is Component named && Classes.Field(target.GetType(), "id") == null) links.Name(around, named, given.Value, 0, piece.At);
            else Set(target, given, given.Name, around);
        // Grouped by name, because several elements of one name together make up one list; setting
        // them singly would leave only the last.
        foreach (var group in piece.Inner.GroupBy(inner => inner.Name)) SetInner(target, group.Key, [.. group], around);
    }

    /// Values with fields of their own are elements inside the component: one, or several for a list.
    void SetInner(object target, string name, List<Piece> pieces, SceneObject around)
    {
        if (Classes.Field(target.GetType(), name) is not { } field) { Unknown(target, name, pieces[0].At.File, pieces[0].At.Line); return; }
        bool many = field.What is Saved.Kind.List or Saved.Kind.Array;
        var type = many ? Element(field) : field.Type;
        // Texts, numbers and enums have no fields to fill, so they must be attributes. A field
        // that is no list takes one element: two of them are a fault, reported at the last.
        if (Saved.KindOf(type) is not (Saved.Kind.Copy or Saved.Kind.Value) || type == typeof(string) || type.IsPrimitive || type.IsEnum || !many && pieces.Count > 1)
        {
            Faults.Add(new(pieces[^1].At.File, pieces[^1].At.Line, $"'{name}' is written as an attribute, and once"));
            return;
        }
        var values = Array.CreateInstance(type, pieces.Count);
        for (int i = 0; i < pieces.Count; i++) values.SetValue(Make(type, pieces[i], around), i);
        // values is typed as Array, so it is passed as one argument, and the list's constructor
        // copies the elements from it.
        field.Field.SetValue(target, !many ? values.GetValue(0) : field.Type.IsArray ? values : Activator.CreateInstance(field.Type, values));
    }

    /// Records and the like are made from what their constructor asks for, all else is filled field by field.
    object Make(Type type, Piece piece, SceneObject around)
    {
        // The constructor with the most parameters decides. A struct that declares none gives null
        // here, which becomes an empty list of parameters, and it is filled through its
        // properties.
        var parameters = Saved.KindOf(type) == Saved.Kind.Copy ? [] : type.GetConstructors().MaxBy(one => one.GetParameters().Length)?.GetParameters() ?? [];
        if (parameters.Length == 0)
        {
            // Held as object, so a struct stays in one box and reflection writes into that box
            // instead of a copy.
            var value = Activator.CreateInstance(type)!;
            if (Saved.KindOf(type) == Saved.Kind.Value) FillProperties(value, piece);
            else FillFields(value, piece, around);
            return value;
        }
        var arguments = new object?[parameters.Length];
        for (int i = 0; i < arguments.Length; i++)
        {
            var (name, wanted) = (parameters[i].Name!, parameters[i].ParameterType);
            var given = piece.Fields.Find(one => one.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
            // What is left out takes the parameter's default, else zero for value types, "" for
            // strings and null for the rest. A value that cannot be read is reported, and its
            // argument stays null.
            if (given == null) arguments[i] = parameters[i].HasDefaultValue ? parameters[i].DefaultValue : wanted.IsValueType ? Activator.CreateInstance(wanted) : wanted == typeof(string) ? "" : null;
            else if ((arguments[i] = PrefabValues.Read(app, wanted, given.Value)) == null) Wrong(given, PrefabValues.Describe(wanted));
        }
        // Parameters were looked up by name above, so attributes that match none would otherwise
        // vanish without a word.
        foreach (var given in piece.Fields)
            if (!parameters.Any(one => one.Name!.Equals(given.Name, StringComparison.OrdinalIgnoreCase))) Faults.Add(new(given.File, given.Line, $"{type.Name} has no '{given.Name}'"));
        return Activator.CreateInstance(type, arguments)!;
    }

    /// Of a record that is written with braces, such as an emitter.
    void FillProperties(object target, Piece piece)
    {
        foreach (var given in piece.Fields)
            if (target.GetType().GetProperty(given.Name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase) is not { CanWrite: true } property)
                Unknown(target, given.Name, given.File, given.Line);
            else if (PrefabValues.Read(app, property.PropertyType, given.Value) is { } value) property.SetValue(target, value);
            else Wrong(given, PrefabValues.Describe(property.PropertyType));
    }

    void Set(Component? target, Given given, string name)
    {
        // Without a component there is nothing to set, and no fault is added.
        if (target != null) Set(target, given, name, target.Object);
    }

    void Set(object target, Given given, string name, SceneObject around)
    {
        // Nested values pass here too through the call below, so they are noted as well as their
        // owner.
        if (target is ISavedListener listener) listeners.Add(listener);
        int dot = name.IndexOf('.');
        // "Look.Size" sets Size inside the field Look. The rest of the name goes through Set
        // again, so "A.B.C" works step by step. If the first part is no such field, the whole name
        // is looked up and ends as unknown.
        if (dot > 0 && Classes.Field(target.GetType(), name[..dot]) is { What: Saved.Kind.Copy } part)
        {
            // Created only when empty, so "Look.Size" and "Look.Tint" fill the same object.
            var value = part.Field.GetValue(target) ?? Activator.CreateInstance(part.Type)!;
            part.Field.SetValue(target, value);
            Set(value, given, name[(dot + 1)..], around);
            return;
        }
        if (Classes.Field(target.GetType(), name) is not { } field) { Unknown(target, name, given.File, given.Line); return; }
        // The check only adds a fault; the value is set all the same.
        if (app.Prefabs.Check?.Misses(target, name, given.Value) is { } missing) Faults.Add(new(given.File, given.Line, missing));
        switch (field.What)
        {
            case Saved.Kind.Object or Saved.Kind.Component: links.Refer(target, field, given, around); break;
            case Saved.Kind.Event: links.Bind(target, field, given, around); break;
            case Saved.Kind.List or Saved.Kind.Array: SetMany(target, field, given, around); break;
            default:
                // The field keeps what its class gave it. For a string, "" is a real value and is
                // set.
                if (given.Value == "" && field.Type != typeof(string)) break; // as if it were left out
                if (PrefabValues.Read(app, field.Type, given.Value) is { } value) field.Field.SetValue(target, value);
                else Wrong(given, PrefabValues.Describe(field.Type));
                break;
        }
    }

    /// Values between commas.
    void SetMany(object target, Saved field, Given given, SceneObject around)
    {
        var type = Element(field);
        // Lists of objects or components need links too, which gets the whole text unsplit.
        if (Saved.KindOf(type) is Saved.Kind.Object or Saved.Kind.Component) { links.Refer(target, field, given, around); return; }
        // "1, 2,,3" gives three values, as empty parts are dropped. An empty text gives an empty
        // list, which replaces what the field held.
        var texts = given.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var values = Array.CreateInstance(type, texts.Length);
        // An unreadable part is reported and its place keeps the type's default, so the others do
        // not shift.
        for (int i = 0; i < texts.Length; i++)
            if (PrefabValues.Read(app, type, texts[i]) is { } value) values.SetValue(value, i);
            else Wrong(given, PrefabValues.Describe(type));
        field.Field.SetValue(target, field.Type.IsArray ? values : Activator.CreateInstance(field.Type, values));
    }

    /// <summary>
    /// Anything that is no array must be generic, with the element as its first type argument.
    /// </summary>
    static Type Element(Saved list) => list.Type.IsArray ? list.Type.GetElementType()! : list.Type.GetGenericArguments()[0];
}
