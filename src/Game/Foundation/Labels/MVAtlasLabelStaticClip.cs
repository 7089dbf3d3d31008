namespace Morvale.UI;

/// Belongs to the look of the label around it, but is no character: it is shown and hidden with the label.
public sealed class MVAtlasLabelStaticClip : Component;
