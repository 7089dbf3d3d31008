using Morvale.ObjectPooling;
using static Morvale.UI.MVToggle;

namespace Morvale.UI;

/// Makes tabs from labels. The first, the last and a single one look their part.
public sealed class MVTabMenu : MVToggleGroupBase
{
    public enum Style { ONLY_ONE = 1, LEFT = 2, MIDDLE = 3, RIGHT = 4 }

    public MVToggle onlyOneButton, leftButton, middleButton, rightButton;

    /// Idle tabs wait here. Without it there are no tabs.
    public SceneObject poolContainer;

    MVGameObjectGenericPool<Style>? buttonPool;

    public bool isInitialization { get; private set; }

    public void Initialization()
    {
        if (isInitialization) return;
        if (poolContainer != null)
            buttonPool = new MVGameObjectGenericPool<Style>(poolContainer, 1)
                .RegisterPrefab(Style.ONLY_ONE, onlyOneButton.Object)
                .RegisterPrefab(Style.LEFT, leftButton.Object)
                .RegisterPrefab(Style.MIDDLE, middleButton.Object)
                .RegisterPrefab(Style.RIGHT, rightButton.Object);
        isInitialization = true;
        toggleButtonList = [];
    }

    /// The labels are texts, not keys. Tabs without a state are normal.
    public void SetData(string[]? labels, ToggleState[]? states = null)
    {
        Initialization();
        Clear();
        if (labels == null || labels.Length == 0) return;
        if (buttonPool == null)
        {
            Log.Error($"{this} has no poolContainer, so it makes no tabs.");
            return;
        }
        for (int i = 0; i < labels.Length; i++)
        {
            var tab = buttonPool.Pop(StyleOf(i, labels.Length));
            tab.MoveUnder(Object);
            var toggle = tab.Get<MVToggle>();
            toggle.key = $"{tab.Name}_index({i})";
            toggle.onClick += OnClick;
            toggle.SetText(false, labels[i]);
            toggleButtonList.Add(toggle);
            toggle.State = i < states?.Length ? states[i] : ToggleState.NORMAL;
        }
    }

    /// Gives all tabs back.
    public void Clear()
    {
        for (int i = 0; i < toggleButtonList.Count; i++)
        {
            toggleButtonList[i].onClick -= OnClick;
            buttonPool!.Push(StyleOf(i, toggleButtonList.Count), toggleButtonList[i].Object);
        }
        toggleButtonList.Clear();
    }

    static Style StyleOf(int index, int count) =>
        count == 1 ? Style.ONLY_ONE : index == 0 ? Style.LEFT : index == count - 1 ? Style.RIGHT : Style.MIDDLE;
}
