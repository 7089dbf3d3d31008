using Morvale.TQ;
using ZP.Game.Common;

/// A parcel that drifts over the ward while the player is poor. Whoever catches it gets what the server put into it.
public sealed partial class SupplyBoxUI : BattleUI
{
    /// Seconds until the next one where no row says it.
    const float UsualWait = 30;

    public SoundSource audioSource;

    /// The area that it never leaves.
    public SceneObject uiTransform;

    public SceneObject supplyBoxObject;

    /// Units a second, and half of its size.
    public float supplyBoxMoveSpeed = 2, supplyBoxRad = 50;

    /// Seconds that one stays.
    public float boxLifeTime = 30;

    /// How many are left for the battle, by whether they are free.
    readonly Dictionary<bool, int> supplyCount = [];

    int spawnHeight = 690, spawnWidth;
    SupplyBoxData? supplyData;
    Vector3 moveDirection, towerPositionKeep;
    RandomGenerator? randomGenerator;

    /// Seconds since the last one came or went, and until the next.
    float passedTime, coolTime;

    bool startUpdate;

    /// A claim is on its way.
    bool isConnecting;

    /// The second for which supplyData was looked up.
    int lookedUp;

    public override bool IsShowed { get; set; }

    static Battle? Battle => BattleUIManager.Instance?.Battle;

    /// The player lies in bed.
    public override void Show()
    {
        IsShowed = true;
        randomGenerator ??= new();
        supplyBoxObject.Active = false;
        var area = uiTransform.Box!.Size;
        (spawnWidth, spawnHeight) = ((int)(area.X * 0.25f), (int)(area.Y * 0.5f));
        supplyCount[true] = supplyCount[false] = CampaignLoadManager.Instance?.SupplyBoxADCount ?? 0;
        passedTime = 0;
        coolTime = 0;
        startUpdate = false;
        isConnecting = false;
        lookedUp = int.MinValue;
    }

    public override void Hide()
    {
        IsShowed = false;
        supplyBoxObject.Active = false;
        (supplyData, randomGenerator) = (null, null);
    }

    public void StartSpawn() => startUpdate = true;

    /// The battle takes nothing from the player any more.
    public void RemoveSupplyBox()
    {
        startUpdate = false;
        supplyBoxObject.Active = false;
    }

    public override void OnUpdate(float time)
    {
        if (!startUpdate) return;
        GiveWay();
        if (supplyBoxObject.Active) Age(time);
        else if (!isConnecting && supplyCount[false] > 0)
            if (passedTime < coolTime) passedTime += time;
            else TrySpawn();
        if (!supplyBoxObject.Active) return;
        StayAside();
        Drift(time);
    }

    void Age(float time)
    {
        passedTime += time;
        if (passedTime < boxLifeTime) return;
        supplyBoxObject.Active = false;
        (passedTime, coolTime) = (0, supplyData?.appearCoolTime ?? UsualWait);
    }

    /// Only those who have little gold get one.
    void TrySpawn()
    {
        var battle = Battle!;
        int second = battle.GetPassedTime();
        if (lookedUp != second) (lookedUp, supplyData) = (second, SupplyBoxDataManager.Instance.GetSupplyBoxData(battle.campaignTemplateData?.supplyBoxId ?? -1, second));
        if (supplyData == null || battle.MainPlayer!.playerGold >= supplyData.triggerGold) return;
        SpawnSupplyBox(supplyData);
        passedTime = 0;
    }

    void SpawnSupplyBox(SupplyBoxData row)
    {
        supplyBoxObject.Active = true;
        StayAside();
        var area = uiTransform.Box!.Size;
        (spawnWidth, spawnHeight) = ((int)(area.X * 0.25f), (int)(area.Y * 0.5f));
        supplyBoxObject.Position = new(randomGenerator!.GetRandom(-spawnWidth, spawnWidth), spawnHeight, 0);
        supplyData = row;
        moveDirection = new(randomGenerator.GetRandom(-100, 100) / 100f, -1, 0);
        audioSource.mute = SoundManager.Instance?.MuteSFX == true;
        audioSource.Play();
    }

    /// Turns back at each edge, also at one that came nearer because the window shrank.
    void Drift(float time)
    {
        var half = uiTransform.Box!.Size / 2;
        var place = supplyBoxObject.Position;
        moveDirection.X = Turn(place.X, moveDirection.X, half.X);
        moveDirection.Y = Turn(place.Y, moveDirection.Y, half.Y);
        supplyBoxObject.Position = place + moveDirection * time * supplyBoxMoveSpeed;
    }

    float Turn(float place, float way, float edge) =>
        place + supplyBoxRad > edge && way > 0 || place - supplyBoxRad < -edge && way < 0 ? -way : way;

    void ResetBox()
    {
        audioSource.Stop();
        supplyBoxObject.Active = false;
        (coolTime, passedTime) = (supplyData?.appearCoolTime ?? UsualWait, 0);
        (supplyData, isConnecting, lookedUp) = (null, false, int.MinValue);
    }
}
