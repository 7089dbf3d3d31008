/// A character on a canvas, as large as one likes. It moves as it does in the ward.
public sealed class CanvasActor : Component
{
    public Figure figure;
    public ClipPlayer animator;

    /// Units that it may be high, and how many times its drawing's size it is at most.
    public float height = 400, most = 3.2f;

    public void Show(int characterId)
    {
        var table = CharacterDataManager.Instance;
        figure.Enabled = table.ContainsObject(characterId);
        if (figure.Enabled) ShowSprite(table.FindObject(characterId).loadingResource);
    }

    public void ShowSprite(string name)
    {
        figure.Enabled = App.Atlases.Find(name) != null;
        if (!figure.Enabled) return;
        var sprite = figure.Sprite = App.Atlases.Find(name);
        _ = App.Atlases.Pages[sprite.Page]; // loading takes a while: now, before anything moves
        Object.Scale = new(MathF.Min(most, height / (sprite.Size.Y - sprite.Origin.Y)));
    }

    /// With the clips of its own kind.
    public void ShowWalking(int characterId)
    {
        Show(characterId);
        if (!figure.Enabled) return;
        if (App.Prefabs.Find("Units/" + CharacterDataManager.Instance.FindObject(characterId).prefabName)?.Find<ClipPlayer>(inactiveToo: true) is { } own) animator.Clips = own.Clips;
        animator["IsWalk"] = 1;
    }
}
