using ZP.Game.Common;

/// Leads new players through their first battle, and points at their first skill in the next one.
public sealed partial class BattleUITutorialLayer : Component
{
    /// Where a place is told: in units of popups, of the world, or of the battle's interface.
    public enum TargetLayer { POPUP = 0, BATTLE = 1, BATTLE_UI = 2 }

    /// Nights after which nobody is new any more.
    const int LastNewbieLevel = 2;

    /// Part of its strength below which a door is shown with cracks.
    const float Cracked = 0.6f;

    public ClipPlayer layerAnimator;
    public SceneObject viewContainer;
    public BattleUITutorialViewV2 view;

    /// Where the panel stands while the player walks, there where it would hide the bed, and once he lies in it.
    public SceneObject readyPlace, asidePlace, mainPlace;

    BattleUIManager? owner;
    bool isPlaying, isAside;
    string? skillTip;

    /// Those that were explained in this battle.
    readonly List<int> guideTowerIds = [];

    /// The lesson runs.
    public bool isActivated { get; private set; }

    public BattleUIManager? Owner => owner;

    public void Initialization(BattleUIManager owner, BattleMode mode)
    {
        this.owner = owner;
        guideTowerIds.Clear();
        isAside = false;
        App.Only<TQTutorialManager>()?.onLook += FindTowers;
        HideCursor();
        var battle = owner.Battle!;
        isActivated = mode == BattleMode.CAMPAIGN && battle.CampaignData.GetMode() == CampaignBasicData.Mode.TUTORIAL;
        viewContainer.Active = isActivated;
        if (!isActivated)
        {
            view.Finalization();
            return;
        }
        Settle();
        view.Initialization(this, TutorialData.Category.CAMPAIGN, PlayChangeTutorialAnimation);
        EndChangeTutorialAnimation();
        battle.onIntoBed += OnIntoBed;
        battle.onBuildTower += OnBuildTower;
        battle.onUpgradeTower += OnUpgradeTower;
    }

    public void Finalization()
    {
        if (owner?.Battle is { } battle)
        {
            battle.onIntoBed -= OnIntoBed;
            battle.onBuildTower -= OnBuildTower;
            battle.onUpgradeTower -= OnUpgradeTower;
        }
        App.Only<TQTutorialManager>()?.onLook -= FindTowers;
        owner = null;
        view.Finalization();
        isActivated = false;
        HideCursor();
    }

    protected override void Frame()
    {
        if (isActivated) Settle();
        else PointAtSkill();
    }

    public void PlayChangeTutorialAnimation()
    {
        if (isPlaying) return;
        isPlaying = true;
        layerAnimator.Play("Change");
    }

    /// The animation's middle: nobody sees the panel then.
    public void OnNextTutorial()
    {
        view.NextTutorial();
        isPlaying = false;
    }

    public void EndChangeTutorialAnimation()
    {
        layerAnimator.Play("Change", from: 1);
        isPlaying = false;
    }

    public void OnIntoBed()
    {
        if (owner?.Battle?.MainPlayer?.linkedBedObject is { } bed) ShowGuideTower(bed.towerTemplate);
    }

    public void OnBuildTower(TowerData tower) => ShowGuideTower(tower);

    public void OnUpgradeTower(TowerData tower) => ShowGuideTower(tower);

    /// Each kind once a battle, and only what every night needs.
    public void ShowGuideTower(TowerData tower)
    {
        if (guideTowerIds.Exists(id => TowerDataManager.Instance.FindObject(id).towerType == tower.towerType) || (uint)tower.towerType > (uint)TOWER_CATEGORY.TUTORIAL_GUIDE) return;
        guideTowerIds.Add(tower.id);
        PopupManager.Instance.OpenPopup<PopupBatlePlayerGuide>().Show(tower);
    }

    void Settle()
    {
        var place = owner!.ReadyProcessUI.Object.Active ? isAside ? asidePlace : readyPlace : mainPlace;
        if (viewContainer.Parent != place) viewContainer.MoveUnder(place);
    }

    /// Menus and popups cover the button: the hand would lie over them, and point at a price.
    public bool IsCovered => App.Only<PopupManager>() is { popupItems.Count: > 0 } || owner!.MainProcessUI.GetActiveUI() != MainProcessUIType.None;

    /// A whole door needs neither a plaster nor a hint.
    void PointAtSkill()
    {
        if (owner is not { battleMode: BattleMode.CAMPAIGN } || TQRootV2.Instance.player.newbieLevel > LastNewbieLevel || CrackedDoor() == null) HideCursor();
        else if (!IsCovered && UITutorialMarker.FindMarker(UITutorialMarker.Type.USE_ACTIVE_SKILL, (int)InGameSkillType.Repair) is { } marker)
        {
            marker.triggerValue1 = true;
            SetCursorClick(skillTip ??= "COM150".GetML(InGameSkillType.Repair.Name()), marker, UITutorialCursor.FocusStyle.CIRCLE);
        }
        else PointAtDoor();
    }

    /// It is cracked, and the player could make it stronger: then it is whole again.
    public bool CanMendDoor => CrackedDoor() is { } door && owner!.Battle!.MainPlayer!.CanUpgradeToNextTower(door.towerTemplate);

    /// That door, and then the button that does it.
    public void PointAtDoor()
    {
        if (!CanMendDoor || CrackedDoor() is not { } door) HideCursor();
        else if (UITutorialMarker.FindMarker(UITutorialMarker.Type.TOWER_UPGRADE_BUTTON, door.towerTemplate.nextTowerId) is { } upgrade)
            SetCursorClick(null, upgrade, UITutorialCursor.FocusStyle.CIRCLE);
        else if (IsCovered) HideCursor();
        else SetCursorClick("COM111".GetML(), TargetLayer.BATTLE, owner!.Battle!.WorldOf(door.Location), UITutorialCursor.FocusStyle.CIRCLE);
    }

    TowerObject? CrackedDoor()
    {
        if (owner?.Battle is not { MainPlayer.linkedDoorObject: { } doors } battle) return null;
        if (!view.IsRead && battle.battleProcess is not (BattleProcess.ReadyProcess or BattleProcess.MainProcess)) return null;
        foreach (var door in doors)
            if (door.IsAlive() && door.HPRate < Cracked) return door;
        return null;
    }
}
