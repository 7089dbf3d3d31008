using Morvale.SpriteRenderer;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// Offers some towers by chance. The chosen one stands at once and costs nothing, or an advertisement.
public sealed class PopupGetRandomTower : PopupItem
{
    /// As many as are offered. The first is free, the others cost an advertisement.
    public UISelectTowerItem[] towerItemDrawList = [];

    Battle? battle;
    RandomGenerator? towerRandomGenerator;
    List<TowerData> towerListDatas = [];
    int selectedIndex = -1;
    GameMapNode? buildNode;

    /// The server or an advertisement has the word.
    bool isConnecting;

    public override bool isCloseableFromOutSideClick => false;

    public override bool isUnexpected => true;

    public override void Init()
    {
        towerRandomGenerator = new();
        towerListDatas = TowerDataManager.Instance.GetTowerDataByUserSkill(towerRandomGenerator, towerItemDrawList.Length);
        (buildNode, selectedIndex) = (null, -1);
    }

    public override void Dispose()
    {
        buildNode = null;
        towerListDatas = [];
    }

    public void Setup(Battle battle)
    {
        this.battle = battle;
        for (int i = 0; i < towerItemDrawList.Length; i++)
        {
            towerItemDrawList[i].Object.Active = i < towerListDatas.Count;
            if (i < towerListDatas.Count) towerItemDrawList[i].Draw(towerListDatas[i], FindPlace(towerListDatas[i]) != null, i > 0);
        }
    }

    public void OnClickTower(int index)
    {
        if (isConnecting || battle is not { } here) return;
        var tower = towerListDatas[selectedIndex = index];
        buildNode = FindPlace(tower);
        if (buildNode == null)
        {
            BattleUIManager.ShowToastMessage(ToastMessageType.INFO, "NOT_ENOUGH_SPACE_GOLD".GetML($"{here.PayInstead(tower)}"));
            OnClose();
        }
        else if (towerItemDrawList[index].hasAD) WatchAd(here, tower, buildNode);
        else
        {
            here.Give(tower, buildNode);
            OnClose();
        }
    }

    /// Not while the battle waits for an answer.
    public override void OnClose()
    {
        if (!isConnecting) base.OnClose();
    }

    void WatchAd(Battle here, TowerData tower, GameMapNode node)
    {
        const TQServerApiGame.BattleADUseType use = TQServerApiGame.BattleADUseType.firsttower;
        isConnecting = true;
        here.PauseGame();
        BattleAd.Watch(use, Claim, () => Resume(closes: false), () => Resume(closes: true));

        void Claim() => TQRootV2.Instance.serverApiManager.game.CampaignBattleADCost(use, reply =>
        {
            if (here.IsOn()) here.Give(tower, node);
            Resume(closes: true);
        }, _ => Resume(closes: true), _ => Resume(closes: true));

        void Resume(bool closes)
        {
            isConnecting = false;
            if (closes && Object.Exists) OnClose();
            if (here.IsOn()) here.ResumeGame();
        }
    }

    GameMapNode? FindPlace(TowerData tower) => battle!.MainPlayer!.GetFreeTowerBuildCoordinate(tower.id, towerRandomGenerator);
}

/// One of them, or what it is worth where it finds no room.
public sealed class UISelectTowerItem : Component
{
    static readonly Colour noSpace = new(0.5f, 0.5f, 0.5f);

    public MVSpriteAtlasImageRenderer thumb;
    public Text towerName, txtSpec, costValue;
    public SceneObject adObject, costIcon;

    /// What it is worth.
    public long costGold { get; private set; }
    public long costEnergy { get; private set; }

    public bool hasAD { get; private set; }

    public void Draw(TowerData tower, bool hasSpace, bool hasAD)
    {
        this.hasAD = hasAD;
        TQUIUtils.DrawTowerThumb(thumb, tower, null);
        thumb.image?.Colour = hasSpace ? Colour.White : noSpace;
        (costGold, costEnergy) = BattleAd.WorthOf(tower);
        costValue.Object.Active = costIcon.Active = !hasSpace;
        costValue.Value = $"+{costGold.GetKMBTString(BattleUITopView.LongestNumber)}";
        adObject.Active = hasAD;
        towerName.Value = tower.locName.GetML();
        txtSpec.Value = tower.GetExplain(BattleUIManager.Instance?.Battle?.GetMyPlayer(), -1);
    }
}
