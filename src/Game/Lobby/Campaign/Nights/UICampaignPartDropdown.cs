using Morvale.ObjectPooling;
using Morvale.Utils;

/// The parts of the story that the player has reached.
public sealed class UICampaignPartDropdown : Component
{
    const int Ahead = 2;

    /// Seconds in which the arrow turns.
    const float Turning = 0.1f;

    public Picture? bg;
    public SceneObject innerContainer, listContainer, statusIndicator;
    public Button labelButton;
    public Text label;

    /// Slides out from under the label.
    public SceneObject listFrame;
    public UICampaignPartDropdownItem listSample;

    /// Part of the way left that the list covers in a frame.
    public float speed = 0.34f;
    public Event<int> onSelect = new();

    readonly List<SceneObject> shown = [];
    MVGameObjectPool? pool;
    int currentPart, maxPart;

    /// Units by which the list still hides above its place.
    float hidden;

    public int Current
    {
        get => currentPart;
        set
        {
            currentPart = value;
            label.Value = "CAMP_PART".GetML($"{value}");
        }
    }

    protected override void Frame()
    {
        if (!listFrame.Active) return;
        if (MVTransformUtil.IsTouchedOutside(innerContainer)) { HideList(); return; }
        if (hidden == 0) return;
        hidden = hidden < 1 ? 0 : MathF.Floor(hidden * (1 - speed));
        listContainer.Position.Y = hidden;
    }

    protected override void Destroyed() => pool?.Dispose();

    public void Init(int current, int max)
    {
        maxPart = max;
        pool ??= new(listSample.Object, Ahead, Object);
        statusIndicator.Active = max > 1;
        labelButton.Object.Active = max > 1;
        Current = current;
        HideList();
    }

    public void OnLabelDown()
    {
        if (listFrame.Active) HideList();
        else ShowList();
    }

    public void OnSelectPart(int part)
    {
        Current = part;
        HideList();
        onSelect.Raise(part);
    }

    public void ShowList()
    {
        if (maxPart <= 1) return;
        Clear();
        for (int part = 1; part <= maxPart; part++)
        {
            if (part == currentPart) continue;
            var item = pool!.Pop();
            item.MoveUnder(listContainer);
            item.Get<UICampaignPartDropdownItem>().part = part;
            shown.Add(item);
        }
        bg?.Enabled = true;
        listFrame.Active = true;
        App.Tweens.Rotate(statusIndicator, 0, Turning);
        listContainer.Position.Y = hidden = MathF.Ceiling(listContainer.MakeBox().Size.Y);
    }

    public void HideList()
    {
        bg?.Enabled = false;
        listFrame.Active = false;
        App.Tweens.Rotate(statusIndicator, 180, Turning);
        Clear();
    }

    void Clear()
    {
        foreach (var item in shown) pool!.Push(item);
        shown.Clear();
    }
}

public sealed class UICampaignPartDropdownItem : Component
{
    public Text label;
    public Event<int> onClick = new();

    public int part
    {
        get;
        set
        {
            field = value;
            label.Value = "CAMP_PART".GetML($"{value}");
        }
    }

    public void OnClick() => onClick.Raise(part);
}
