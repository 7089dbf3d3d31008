using Morvale.UI;

/// Keeps offers beside each other while they are few, and behind one button when they are many.
public sealed class UIShortcutMore : Component
{
    public List<SceneObject> shortcutButtons = [];

    /// From so many on they are packed.
    public int packingStartCount = 3;

    public MVAtlasLabel txtProductCount;
    public SceneObject buttonMoreContainer, buttonMainParent;

    public void Redraw()
    {
        int count = shortcutButtons.Count(static button => button.Active);
        bool isPacked = count >= packingStartCount;
        foreach (var button in shortcutButtons)
            if (button.Active) button.MoveUnder(isPacked ? buttonMoreContainer : buttonMainParent);
        Object.Active = isPacked;
        if (isPacked) txtProductCount.text = $"{count}";
        buttonMoreContainer.Active = false;
    }

    public void OnShowDetail() => buttonMoreContainer.Active = true;
}
