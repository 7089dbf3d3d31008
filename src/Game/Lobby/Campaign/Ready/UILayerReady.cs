using Morvale.Net;
using Morvale.TQ;
using Morvale.UI;
using ZP.Game.Common;

/// Between the choice of a night and the night: the player and his allies come together. There is no way back.
public sealed partial class UILayerReady : UILayer
{
    /// Whom every player has.
    const int FirstCharacter = 1000;

    const float AllyFlash = 0.4f;

    /// Cards come from so far below the upper edge.
    const float DealtFrom = -1400;

    /// Places that are tried for a card. It takes the one that covers the others least.
    const int Places = 60;

    public CanvasActor bossImage;
    public SceneObject countDown, cardContainer;
    public Text countDownLabel;

    /// Which night it is.
    public Text? txtNight;

    /// Seconds.
    public float spotDuration = 0.5f;

    /// Units from the upper left corner, y up: where cards come from, and where they may lie.
    public Vector2 cardStartAnchor = new(360, -900), cardMinAnchor = new(116, -1010), cardMaxAnchor = new(623, -427);

    /// Degrees.
    public float cardRotaitionMin = -10, cardRotaitionMax = 10;

    /// Seconds. The delay counts from seat to seat.
    public float cardTweenDuration = 0.4f, cardTweenDelay = 0.01f;

    /// By which an ally sits down in any second, and seconds after which all have.
    public float AI_PICK_PROB = 0.35f, REMAIN_TIME_MIN_SEC = 2;

    /// The server let nobody in: the list of nights is to be shown again.
    public Event onStartFailed = new();

    readonly List<UIPlayerCharacterItem> playerList = [];
    readonly List<int> myTeamCharacterIds = [];
    readonly Random random = new();
    bool isStarting;
    long startTimeSec;
    float remainTimeSec;
    int checkTimeSec;
    UICampaignData? campaignInfo;

    protected override void Frame()
    {
        if (campaignInfo != null && isStarting) Count(App.Clock.Delta);
    }

    protected override void Destroyed() => ClearItems();

    public void Init(UICampaignData stage)
    {
        campaignInfo = stage;
        bossImage.Show(stage.info.mainBossId);
        txtNight?.Value = "NIGHT_NO".GetML($"{stage.info.stageNo}");
        ClearItems();
        var own = _owner!.characters.SelectedCharacter;
        for (int seat = 0; seat <= stage.info.allyCount; seat++)
            Seat(seat == 0 ? new(0, _owner, own?.characterId ?? FirstCharacter, own?.level ?? 1) : new(seat, null, -1, stage.info.allyCharacterLevel));
        countDown.Active = false;
        startTimeSec = 0;
        remainTimeSec = 0;
        checkTimeSec = 0;
        isStarting = false;
        Deal(playerList[0], 0, OnMyCardArrived);
        Spot(playerList[0]);
    }

    public override bool OnBackKey()
    {
        ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "COM156".GetML());
        return true;
    }

    public void OnStart() => StartBattle();

    public void StartBattle()
    {
        if (campaignInfo is not { } stage) return;
        countDown.Active = isStarting = true;
        startTimeSec = (long)MVServerTimeManager.Instance.ServerTimeSec;
        remainTimeSec = REMAIN_TIME_MIN_SEC + Math.Max(0, 5 - stage.info.stageNo);
        checkTimeSec = 0;
        if (myTeamCharacterIds.Count == 0) myTeamCharacterIds.AddRange(stage.info.allyCharacterIds);
        Count(App.Clock.Delta);
    }

    void Seat(UIPlayerCharacterData data)
    {
        var card = TQUIResourceManager.Instance.PopPlayerCharacterItem();
        card.Object.MoveUnder(cardContainer);
        card.Draw(data);
        card.Place(cardStartAnchor.X, DealtFrom, RandomAngle());
        playerList.Add(card);
    }

    void ClearItems()
    {
        if (playerList.Count > 0 && App.Only<TQUIResourceManager>() is { } pools)
            foreach (var card in playerList)
            {
                card.StopTweens(); // it may still be on its way to the table
                pools.PushPlayerCharacterItem(card);
            }
        playerList.Clear();
    }

    void Deal(UIPlayerCharacterItem card, float delay, Action<UIPlayerCharacterItem> onComplete)
    {
        var to = FindPlace(card);
        card.Object.Index = cardContainer.Children.Count - 1;
        card.Tween(to.X, to.Y, RandomAngle(), cardTweenDuration, delay, onComplete);
    }

    /// The flash is full for the player's own card only: allies may come one right after the other.
    void Spot(UIPlayerCharacterItem card)
    {
        card.Spot();
        App.Only<TQManager>()?.PostProccessManager.Flash(spotDuration, card == playerList[0] ? 1 : AllyFlash);
    }

    /// By chance, but not right on top of somebody else.
    Vector2 FindPlace(UIPlayerCharacterItem card)
    {
        var (best, room) = (cardMinAnchor, -1f);
        for (int i = 0; i < Places; i++)
        {
            var place = cardMinAnchor + (cardMaxAnchor - cardMinAnchor) * new Vector2(random.NextSingle(), random.NextSingle());
            float nearest = float.MaxValue;
            foreach (var other in playerList)
                if (other != card && other.target is { } taken) nearest = Math.Min(nearest, Vector2.Distance(place, taken));
            if (nearest > room) (best, room) = (place, nearest);
        }
        return best;
    }

    float RandomAngle() => cardRotaitionMin + (cardRotaitionMax - cardRotaitionMin) * random.NextSingle();
}
