using System.Text;
using System.Text.RegularExpressions;
using Morvale.SpriteRenderer;

namespace Morvale.UI;

/// The pictures of the characters. They are used again from text to text and never destroyed.
public sealed partial class MVAtlasLabel
{
    readonly List<MVSpriteAtlasImageRenderer> clips = [];
    readonly List<SceneObject> staticClips = [];

    /// Whether a character is a space, which takes room but shows nothing.
    readonly List<bool> blankClips = [];

    /// Names that this label has asked for, so that a running number makes no new texts.
    readonly Dictionary<char, string> names = [];
    (string, string) namedWith;

    /// Characters of the present text; -1 until the label has looked at its children.
    int activeLength = -1;

    public string GetCharSpriteName(char one)
    {
        if (namedWith != (atlasPrefix, atlasSuffix))
        {
            names.Clear();
            namedWith = (atlasPrefix, atlasSuffix);
        }
        return names.TryGetValue(one, out string? known) ? known : names[one] = atlasPrefix + GlyphNames.Of(one) + atlasSuffix;
    }

    public static bool GetCharIsSpace(char one) => one == ' ';

    public void Init()
    {
        if (activeLength >= 0) return;
        activeLength = 0;
        InitClips(force: false);
    }

    /// A clone of a label brings the pictures of its last text along.
    public void InitClips(bool force)
    {
        if (!force && clips.Count + staticClips.Count > 0) return;
        clips.Clear();
        staticClips.Clear();
        foreach (var clip in Object.All<MVSpriteAtlasImageRenderer>(inactiveToo: true))
            if (clip.Object.Own<MVAtlasLabelStaticClip>() == null) clips.Add(clip);
        foreach (var clip in Object.All<MVAtlasLabelStaticClip>(inactiveToo: true)) staticClips.Add(clip.Object);
    }

    /// A tag gives its colour to all that follows, up to the next one.
    void DrawColours()
    {
        var plain = new StringBuilder();
        var colour = sampleColor;
        int at = 0;
        foreach (var tag in ColourTag().Matches(value).Cast<System.Text.RegularExpressions.Match>())
        {
            Add(value.AsSpan(at, tag.Index - at));
            colour = tag.Value[1] == '/' ? sampleColor : Colour.FromHex(tag.Value[7..^1]);
            at = tag.Index + tag.Length;
        }
        Add(value.AsSpan(at));
        currentDisplayString = plain.ToString();

        void Add(ReadOnlySpan<char> part)
        {
            AddClips(part, colour);
            plain.Append(part);
        }
    }

    void AddClips(ReadOnlySpan<char> characters, Colour colour)
    {
        foreach (char one in characters) AddClip(one, colour);
    }

    void AddClip(char one, Colour colour)
    {
        if (activeLength == clips.Count) clips.Add(MakeClip());
        var clip = clips[activeLength++];
        clip.Object.Active = true;
        clip.rectTransform.Pivot = Vector2.UnitY;
        clip.rectTransform.Anchor(Vector2.UnitY, Vector2.UnitY);
        (clip.spriteAtlasManager, clip.findPriorityDomain) = (atlasManager, findPriorityDomain);
        clip.SpriteName = GetCharSpriteName(one);
        clip.visible = !GetCharIsSpace(one) && _active;
        clip.image!.Colour = colour;
        clip.SetNativeSize();
        blankClips.Add(GetCharIsSpace(one));
    }

    /// A missing drawing keeps its place and shows nothing.
    MVSpriteAtlasImageRenderer MakeClip()
    {
        var one = new SceneObject("clip", Object);
        one.MakeBox().Flow = Flow.Picture;
        one.Add<Picture>(picture => picture.Solid = false);
        return one.Add<MVSpriteAtlasImageRenderer>();
    }

    void UpdateAlign()
    {
        float x = padding.left, height = 0;
        for (int i = 0; i < activeLength; i++)
        {
            var size = clips[i].rectTransform.SizeDelta;
            clips[i].Object.Position = new(x, -padding.top, 0);
            x += blankClips[i] ? size.X / 2 + spacing : size.X + spacing;
            height = size.Y;
        }
        var box = rectTransform;
        box.Pivot = new(horizontalAlign switch { HorizontalAlign.CENTER => 0.5f, HorizontalAlign.RIGHT => 1, _ => 0 }, box.Pivot.Y);
        box.SizeDelta = new(x + padding.right, height + padding.top + padding.bottom);
    }

    [GeneratedRegex("(<color=#[A-Fa-f0-9]{6}>|</color>)", RegexOptions.IgnoreCase)]
    private static partial Regex ColourTag();
}
