/// The player lies in bed: taps on tiles open menus, and buttons use skills.
public sealed partial class MainProcessUI : BattleUI
{
    public MainUIDictionary mainUIDictionary = [];
    public UIBattleSkillButton sampleButton;
    public SceneObject skillButtonTransform;

    /// In the order of their creation.
    [NotSaved] public List<UIBattleSkillButton> skillButtonList = [];
    public SceneObject? btnTeamInfo, multiGiftButtonObj;

    BattleUIManager owner = null!;

    /// For good: the battle takes nothing from the player any more.
    bool blockInput;

    /// Seconds in which the second half of a double click comes.
    const double DoubleClick = 0.4;

    GameMapNode? selectedNode;
    double closedAt = double.NegativeInfinity;

    /// What lies under a menu that closed just now takes no press: it was meant for the menu.
    public bool HasJustClosed => App.Clock.Real - closedAt < DoubleClick;

    public override bool IsShowed { get; set; }

    /// Whose menu is open.
    public GameMapNode? SelectedNode => selectedNode;

    Battle Battle => owner.Battle!;

    public void Initialization(BattleUIManager owner, BattleMode mode)
    {
        this.owner = owner;
        sampleButton.Object.Active = false;
        foreach (var skill in Battle.GetMyPlayer()?.playerSkillHolder?.InGameSkills ?? []) AddButton(skill);
        if (multiGiftButtonObj == null) return;
        multiGiftButtonObj.Active = IBattleRoom.Instance.PlayerCount > 0;
        if (multiGiftButtonObj.Active) multiGiftButtonObj.Index = 0;
    }

    public void Finalization() { }

    public override void Show()
    {
        IsShowed = true;
        HideAll();
        isTouched = false;
        bool isGuided = owner.tutorialLayer is { isActivated: true };
        if (!isGuided) btnTeamInfo?.Active = true;
        var side = Battle.GetMyPlayer();
        bool canUse = !isGuided && !blockInput && side?.mainPlayerObject?.IsAlive() == true;
        foreach (var button in skillButtonList)
        {
            button.Object.Active = canUse && button.Skill is { } skill && side!.playerSkillHolder?.GetSkill(skill.SkillData) != null;
            if (button.Object.Active) button.Draw(OnFireSkillButton);
        }
    }

    /// The panel itself stays.
    public override void Hide()
    {
        HideAll();
        foreach (var button in skillButtonList)
            if (button.Object.Active) button.Clear();
        IsShowed = false;
    }

    public void OpenUI(MainProcessUIType type)
    {
        if (selectedNode != null)
        {
            Battle.SetSelectedTile(selectedNode.coordinate, type != MainProcessUIType.None);
            if (type == MainProcessUIType.None) return;
        }
        else if (type == MainProcessUIType.None) return;
        foreach (var (kind, menu) in mainUIDictionary)
            if (kind == type)
            {
                menu.Show();
            }
            else if (menu.Object.Active) menu.Hide();
        Battle.SetHoldInput(true);
    }

    public void HideAll()
    {
        foreach (var menu in mainUIDictionary.Values)
        {
            if (!menu.Object.Active) continue;
            menu.Hide();
            closedAt = App.Clock.Real;
        }
        Battle.SetHoldInput(false);
        owner.Deselect(selectedNode);
        selectedNode = null;
    }

    public MainProcessUIType GetActiveUI()
    {
        foreach (var (kind, menu) in mainUIDictionary)
            if (menu.IsShowed) return kind;
        return MainProcessUIType.None;
    }

    /// The one on the selected tile. Says so when it is broken.
    public TowerObject? GetSelectedTower()
    {
        if (selectedNode is not { HasTileOwner: true }) return null;
        var tower = owner.FindTower(selectedNode.tileOwner);
        if (tower == null || tower.IsAlive()) return tower;
        ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING_RED, "BATTLE_NOTI_BROKEN_TOWER".GetML());
        return null;
    }

    public void OpenGiftGoldUI()
    {
        if (IBattleRoom.Instance.PlayerCount > 1) OpenUI(MainProcessUIType.Gift);
        else BattleUIManager.ShowToastMessage(ToastMessageType.INFO, "SUPPORT_IMPOSSIBLE".GetML());
    }

    public void BlockInput()
    {
        foreach (var button in skillButtonList) button.Object.Active = false;
        foreach (var menu in mainUIDictionary.Values)
            if (menu.Object.Active) menu.Hide();
        blockInput = true;
    }

    public override void OnUpdate(float time)
    {
        WatchTouch();
        Rise(time);
        foreach (var button in skillButtonList) button.OnUpdate(time);
        foreach (var menu in mainUIDictionary.Values)
            if (menu.Object.Active) menu.OnUpdate(time);
    }

    public override void OnUpdate()
    {
        foreach (var menu in mainUIDictionary.Values)
            if (menu.Object.Active) menu.OnUpdate();
    }
}
