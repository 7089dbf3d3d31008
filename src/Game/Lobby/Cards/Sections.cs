static class Sections
{
    /// Draws it, or hides a section about which there is nothing to say.
    internal static void Show(this UISectionView view, UISectionViewData? data)
    {
        view.Object.Active = data != null;
        if (data != null) view.Draw(data);
    }
}
