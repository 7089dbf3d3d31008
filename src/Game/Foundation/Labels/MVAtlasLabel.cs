using Morvale.BigNumber;
using Morvale.SpriteRenderer;

namespace Morvale.UI;

/// A text of drawings: each character is a picture of its own, named after it. It takes the size of its text, so it may be
/// changed in every frame: only what differs from the last text costs something.
public sealed partial class MVAtlasLabel : Component, IColoured
{
    /// Also where the label's pivot lies. One that hangs on a point of its parent follows that point's side.
    public enum HorizontalAlign { LEFT, CENTER, RIGHT }

    public record struct Padding(float top, float right, float bottom, float left)
    {
        public static Padding zero => default;

        public void Set(Padding other) => this = other;
    }

    /// One character in a colour of its own.
    public sealed class AtlasValueObject
    {
        public char value;
        public Colour color = Colour.White;
    }

    public MVSpriteAtlasManager? atlasManager;

    /// Around each character's name.
    public string atlasPrefix = "", atlasSuffix = "";

    public MVSpriteAtlasManager.Domain findPriorityDomain = MVSpriteAtlasManager.Domain.Shared;
    public Colour sampleColor = Colour.White, dimdColor = new(0.5f, 0.5f, 0.5f);

    /// May hold colours, as in "<color=#FFB730>12</color>/20".
    public string value = "0";
    public bool richText;

    public HorizontalAlign horizontalAlign;

    /// Units after each character: the drawings have some room at their sides.
    public float spacing = -3;
    public Padding padding;

    string currentDisplayString = "";
    string? currentValueString;
    Colour currentColor;
    HorizontalAlign currentAlignRight;
    float currentSpacing;
    Padding currentPadding;
    bool isDimd, wasEarly, _active = true;

    public Box rectTransform => Object.MakeBox();

    /// As it reads: without colours.
    public string text { get => currentDisplayString; set => Draw(value); }

    public string Value => value;

    public Colour color
    {
        get => sampleColor;
        set
        {
            sampleColor = value;
            Dimd(isDimd);
        }
    }

    Colour IColoured.Colour { get => color; set => color = value; }

    public bool active
    {
        get => _active;
        set
        {
            _active = value;
            if (activeLength <= 0) return;
            for (int i = 0; i < activeLength; i++)
                if (!blankClips[i]) clips[i].visible = value;
            foreach (var clip in staticClips) clip.Active = value;
        }
    }

    protected override void Created()
    {
        Init();
        wasEarly = !MVSpriteAtlasManager.IsInitSharedAtlasList;
        Draw(value);
    }

    /// A scene's atlases may come after its labels.
    protected override void Started()
    {
        if (wasEarly) Run(DrawWhenReady());
    }

    public void Draw(string? text)
    {
        value = text ?? "";
        if (value == currentValueString && (currentAlignRight, currentColor, currentSpacing, currentPadding) == (horizontalAlign, sampleColor, spacing, padding)) return;
        Begin();
        currentDisplayString = value;
        if (richText && value.Contains('<')) DrawColours();
        else AddClips(value, sampleColor);
        UpdateAlign();
    }

    public void Draw(IReadOnlyList<AtlasValueObject> characters)
    {
        string all = string.Concat(characters.Select(one => one.value));
        if (all == currentValueString) return;
        value = all;
        Begin();
        currentDisplayString = all;
        foreach (var one in characters) AddClip(one.value, one.color);
        UpdateAlign();
    }

    /// With alphabetic units from a threshold on.
    public void Draw(double number, double startToAlphaString) => Draw(number.ToAlphaStringWithStartValue(startToAlphaString));

    public void Clear() => Draw("");

    public void SetAlign(HorizontalAlign align)
    {
        horizontalAlign = align;
        Draw(value);
    }

    public void SetColor(Colour colour) => color = colour;

    public Colour GetColor() => color;

    /// Lasts until the next text.
    public void Dimd(bool dimmed)
    {
        isDimd = dimmed;
        Init();
        foreach (var clip in clips) clip.image!.Colour = dimmed ? dimdColor : sampleColor;
    }

    Steps DrawWhenReady()
    {
        while (!MVSpriteAtlasManager.IsInitSharedAtlasList) yield return Wait.Frame;
        currentValueString = null;
        Draw(value);
        if (isDimd) Dimd(true);
    }

    /// Hides the last text and notes what the next one is drawn with.
    void Begin()
    {
        Init();
        foreach (var clip in clips) clip.visible = false;
        activeLength = 0;
        blankClips.Clear();
        currentValueString = value;
        currentAlignRight = horizontalAlign;
        currentColor = sampleColor;
        currentSpacing = spacing;
        currentPadding = padding;
    }
}
