using ZP.Game.Common;
using static UIMainMenuButton;

/// The lobby's main screen: who the player is, what he owns, and a menu that covers the ward by tabs.
public sealed partial class UILayerMain : UILayer
{
    public SceneObject emblemIconContainer;
    public MVSpriteAtlasImageRenderer emblemIcon;
    public Text txtNickname, txtPublicId;
    public UIMainTopCurrency topCurrency;

    /// Slides in from the left on every tab.
    public SceneObject btnBack;

    /// Seconds.
    public float backButtonSlideDuration = 0.11f;

    /// Behind what the player owns, while a tab lies below.
    public SceneObject? tabBar;

    public SceneObject optionPanel;
    public UIMaintenanceView maintenanceView;
    public SceneObject? btnTodaySpecial, btnEventShop;
    public Text btnEventShopTimer;

    /// Gives way to the timer.
    public SceneObject? btnEventShopWord;
    public UIShortcutMore? shortcutStarter, shortcutMore;
    public UIProductShortcutButton? shortcutStarterPack;
    public SceneObject btnWallet;

    /// There may be no place where players meet.
    public SceneObject? btnCommunity;
    public UIBattleStartButton btnEnterBattle;

    public UILayerMainContentShopV2 contentShop;
    public TQMainContent contentCharacters;
    public UILayerMainContentBattle contentBattle;
    public TQMainContent contentLab, contentCard;

    /// Holds the menu's buttons.
    public SceneObject menu;
    public Event<ButtonId> onChangedMenu = new();

    [NotSaved] public ButtonId currentView = ButtonId.UNDEFINED;
    [NotSaved] public List<UIMainMenuButton> mainMenuButtons = [];

    protected override void Frame() => UpdateEventShop();

    public override void SetActive(bool value)
    {
        base.SetActive(value);
        currentView = ButtonId.UNDEFINED;
        if (_owner is not { } player) return;
        player.gears.onEquipped -= OnEquippedGear;
        player.onChangedCost -= OnChangedCost;
        if (value)
        {
            player.gears.onEquipped += OnEquippedGear;
            player.onChangedCost += OnChangedCost;
        }
        else contentBattle.SyncPreset(null);
    }

    public void Init()
    {
        HideBackButton();
        topCurrency.Init();
        UpdateEmblem();
        UpdateNickname();
        txtPublicId.Value = "#" + _owner?.publicId;
        optionPanel.Active = false;
        mainMenuButtons = menu.All<UIMainMenuButton>(inactiveToo: true);
        btnCommunity?.Active = CommunityAddress != "";
        btnWallet.Active = _owner?.wallet.IsAvailableWalletSystem == true;
        OnGotoHome();
    }

    public override bool OnBackKey()
    {
        if (ClosePanel()) return true;
        if (currentView == ButtonId.HOME) return false;
        SelectMenu(ButtonId.HOME);
        OnBottomToggle(ButtonId.HOME);
        return true;
    }

    /// What a touch beside it would close. False: nothing lies open.
    bool ClosePanel()
    {
        if (Object.Find<UILayerMainOptionPanel>() is { } options) options.Hide();
        else if (Object.Find<UIInventoryPanel>() is { } belongings) belongings.Hide();
        else if (Object.Find<UIPlayerPassView>() is { detailContainer.Active: true } passes) passes.detailContainer.Active = false;
        else return false;
        return true;
    }

    /// Those that it switches on change the view.
    public void SelectMenu(ButtonId id)
    {
        foreach (var button in mainMenuButtons) button.isOn = button.id == id;
    }

    public void OnGotoHome()
    {
        SelectMenu(ButtonId.HOME);
        OnBottomToggle(ButtonId.HOME);
        UpdateMaintenance();
    }

    public void OnBottomToggle(ButtonId id)
    {
        if (id == currentView) return;
        currentView = id;
        SlideBackButton(id != ButtonId.HOME);
        if (id == ButtonId.HOME)
        {
            UpdateProductShortcuts();
            TQMainScene.ReportView("home");
        }
        UpdateMaintenance();
        contentShop.Active = id == ButtonId.SHOP;
        contentCharacters.Active = id == ButtonId.CHARACTER;
        contentBattle.Active = id == ButtonId.BATTLE;
        contentLab.Active = id == ButtonId.LAB;
        contentCard.Active = id == ButtonId.CARD;
        if (id == ButtonId.BATTLE) TQMainScene.ReportView("home_start");
        else
        {
            btnEnterBattle.Object.Active = id == ButtonId.HOME;
            btnEnterBattle.Init();
        }
        tabBar?.Active = id != ButtonId.HOME;
        topCurrency.Draw(id is ButtonId.CARD or ButtonId.LAB ? UIMainTopCurrency.ForGrowth : null);
        onChangedMenu.Raise(id);
    }

    public void HideBackButton()
    {
        App.Tweens.StopAll(btnBack);
        btnBack.Position.X = -btnBack.Box!.Size.X;
        btnBack.Active = false;
    }

    void SlideBackButton(bool isIn)
    {
        App.Tweens.StopAll(btnBack);
        if (isIn)
        {
            btnBack.Active = true;
            App.Tweens.MoveX(btnBack, 0, backButtonSlideDuration);
        }
        else if (btnBack.Active) App.Tweens.MoveX(btnBack, -btnBack.Box!.Size.X, backButtonSlideDuration).Then(() => btnBack.Active = false);
    }
}
