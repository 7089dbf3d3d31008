using Morvale.UI;

/// What the player can build on an empty tile, by kinds.
public sealed class BuildUI : BattleUIOnMainProcessUI
{
    /// Its tabs lie in front of the sheet or behind it, so they have fixed places.
    public SceneObject categoryMenu;
    public SceneObject categoryMenuBackground;
    public BuildUITowerList list;

    /// As the side's cards were when the menu first opened.
    Dictionary<TOWER_MENU_GROUP, List<TowerData>>? buildCategory;

    List<BuildTabButton>? _categoryButtons;

    public List<BuildTabButton> categoryButtons => _categoryButtons ??= categoryMenu.All<BuildTabButton>(inactiveToo: true);

    public override void Show()
    {
        base.Show();
        buildCategory ??= TowerDataManager.Instance.GetBuildableDictionary(BattleUIManager.Instance?.Battle?.GetMyPlayer()?.cardSystem);
        categoryButtons[0].isOn = true;
        ToggleValueChange(TOWER_MENU_GROUP.BASIC);
    }

    public void ToggleValueChange(TOWER_MENU_GROUP group)
    {
        list.SetData(buildCategory?.GetValueOrDefault(group));
        Raise(categoryMenuBackground);
        foreach (var tab in categoryButtons)
            if (tab.id == group) Raise(tab.Object);
    }

    static void Raise(SceneObject one) => one.Index = one.Parent!.Children.Count - 1;
}

/// Its rows are as long as what they say.
public sealed class BuildUITowerList : MVFlexibleListBase<TowerData, BuildUITowerItem, BuildUITowerListEvent>;

public sealed class BuildUITowerListEvent : MVListBaseEvent<TowerData>;
