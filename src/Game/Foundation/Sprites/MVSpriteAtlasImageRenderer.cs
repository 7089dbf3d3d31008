using static Morvale.SpriteRenderer.MVSpriteAtlasManager;

namespace Morvale.SpriteRenderer;

public interface IMVSpriteAtlasImage
{
    Picture? image { get; }
    string? SpriteName { set; }
    void Draw();
    void SetNativeSize();
}

/// Gives its object's picture a sprite by name: from a manager of its screen, or from the shared atlases.
public sealed class MVSpriteAtlasImageRenderer : Component, IMVSpriteAtlasImage
{
    public string spriteNamePrefix = "", spriteName = "", spriteNameSuffix = "";

    /// Where it looks first.
    public Domain findPriorityDomain = Domain.Shared;

    public MVSpriteAtlasManager? spriteAtlasManager;

    /// Shown instead of a missing one. It stands for itself, without prefix and suffix.
    public string defaultSpriteName = "";

    Picture? _image;
    Box? _rectTransform;

    public Picture? image => _image ??= Object.Own<Picture>();

    public Box rectTransform => _rectTransform ??= Object.MakeBox();

    public string? SpriteName
    {
        set
        {
            if (value != null && value == spriteName && image?.Sprite != null) return;
            spriteName = value ?? "";
            Draw();
        }
    }

    public bool visible
    {
        get => image is { Enabled: true };
        set { if (image is { } shown) shown.Enabled = value; }
    }

    /// Scenes start their objects in any order, so the shared atlases may still be on their way.
    protected override void Started()
    {
        if (spriteName == "") return;
        if (findPriorityDomain == Domain.Shared && !IsInitSharedAtlasList) Run(DrawWhenReady());
        else Draw();
    }

    public void Draw()
    {
        if (image is { } shown) shown.Sprite = spriteName == "" ? null : Find(spriteNamePrefix + spriteName + spriteNameSuffix);
    }

    public void SetNativeSize()
    {
        if (image?.Sprite is not { } sprite) return;
        var box = rectTransform;
        if (box.AnchorMin == box.AnchorMax) box.SizeDelta = sprite.Size;
        else box.Anchor(box.AnchorMin, box.AnchorMin, sprite.Size);
    }

    Steps DrawWhenReady()
    {
        while (!IsInitSharedAtlasList) yield return Wait.Frame;
        Draw();
    }

    Sprite? Find(string name) => findPriorityDomain switch
    {
        Domain.Shared => FindShared(name) ?? FindLocal(name),
        Domain.Local => FindLocal(name) ?? FindShared(name),
        _ => null
    };

    Sprite? FindLocal(string name) =>
        spriteAtlasManager?.GetSprite(name) ?? (defaultSpriteName == "" ? null : spriteAtlasManager?.GetSprite(defaultSpriteName));

    Sprite? FindShared(string name) => GetSharedSprite(name) ?? (defaultSpriteName == "" ? null : GetSharedSprite(defaultSpriteName));
}
