/*
 * Keeps a page number between two inclusive ends and shows it with a label and two buttons. Init
 * sets the range and has to come first; from then on clicks go through Prev and Next to Turn,
 * which refuses, reports or makes the move. Draw brings the number into range and greys a button
 * at its end.
 */
using ZP.Game.Common;

/// Leafs through pages.
public sealed class UIPageNavigation : Component
{
    static readonly Colour atEnd = new(0.5f, 0.5f, 0.5f);

    public Button btnPrev, btnNext;
    public Text? txtLabel;

    /// The new page.
    public Event<int> onChange = new();

    /// The page, and the one beyond the ends that was asked for.
    public Event<int, int> onOutRange = new();

    int current, min, max;
    Func<int, string>? labelFunction;
    Func<int, bool>? validator;
    bool buttonInited;

    /// Set from outside, it tells nobody.
    public int Current
    {
        get => current;
        set
        {
            current = value;
            Draw();
        }
    }

    /// The validator may refuse a page.
    public void Init(int min, int max, int current, Func<int, string>? labelFunction = null, Func<int, bool>? validator = null)
    {
        (this.min, this.max, this.current) = (min, max, current);
        (this.labelFunction, this.validator) = (labelFunction, validator);
        // Init may run again with another range. Subscribing twice would turn two pages with one
        // click.
        if (!buttonInited)
        {
            buttonInited = true;
            btnPrev.onClick += OnPrev;
            btnNext.onClick += OnNext;
        }
        Draw();
    }

    public void Prev() => Turn(current - 1);

    public void Next() => Turn(current + 1);

    public void OnPrev()
    {
        Prev();
    }

    public void OnNext()
    {
        Next();
    }

    void Turn(int target)
    {
        if (target < min || target > max)
        {
            onOutRange.Raise(current, target);
            return;
        }
        // Without a validator the comparison is null == false, which does not hold, so the page
        // turns.
        if (validator?.Invoke(target) == false) return;
        current = target;
        Draw();
        onChange.Raise(current);
    }

    void Draw()
    {
        // The lower end wins where the range is empty: min 1 and max 0 give page 1.
        current = Math.Max(min, Math.Min(current, max));
        txtLabel?.Value = labelFunction?.Invoke(current) ?? $"{current}";
        btnPrev.Picture?.Colour = current == min ? atEnd : Colour.White;
        btnNext.Picture?.Colour = current == max ? atEnd : Colour.White;
    }
}
