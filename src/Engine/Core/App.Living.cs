namespace Engine;

/// How much lives in an application. Whatever comes and goes leaves it as it was.
public readonly record struct Living(int Objects, int Components, int Steps, int Tweens, int Voices, int Listeners);

public sealed partial class App
{
    public Living Living
    {
        get
        {
            int objects = 0, components = 0;
            foreach (var scene in Scenes)
                foreach (var root in scene.Roots) Count(root);
            foreach (var root in Kept) Count(root);
            return new(objects, components, Steps.Count, Tweens.Count, Sounds.Playing.Count,
                CountOf(Back) + CountOf(SceneLoaded) + Keys.Listeners + Pointer.Listeners);

            void Count(SceneObject one)
            {
                objects++;
                components += one.ComponentList.Count;
                foreach (var child in one.ChildList) Count(child);
            }
        }
    }

    internal static int CountOf(Delegate? listeners) => listeners?.GetInvocationList().Length ?? 0;
}
