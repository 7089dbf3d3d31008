using Morvale.ObjectPooling;

/// The strip along the upper edge: one of three, as the battle wants it. It outlasts the HUD: who looks for a bed sees it too.
public sealed class BattleUITopView : Component
{
    /// Above it numbers are shortened.
    public const long LongestNumber = 99999;

    public BattleUITopViewModeCampaign campaignMode;
    public BattleUITopViewModeMultiplay multiMode;
    public BattleUITopViewModeChallenge challengeMode;

    /// What flies off a counter when somebody steals.
    public BattleUIStealResourceEffect? stealGoldSample, stealEnergySample;

    /// What flies to a counter when something was earned.
    public CoinFlight? goldSample, energySample;

    MVGameObjectPool? stealGoldSamplePool, stealEnergySamplePool, goldPool, energyPool;

    public BattleMode battleMode { get; private set; }

    /// None before Draw.
    public BattleUITopViewMode? currentMode { get; private set; }

    /// Once for a battle.
    public void Draw(BattleMode mode)
    {
        battleMode = mode;
        stealGoldSamplePool ??= MakePool(stealGoldSample);
        stealEnergySamplePool ??= MakePool(stealEnergySample);
        goldPool ??= MakePool(goldSample);
        energyPool ??= MakePool(energySample);
        currentMode = mode == BattleMode.MISSION ? challengeMode
            : mode == BattleMode.CAMPAIGN || (mode & ~BattleMode.MULTI_MODE) != 0 ? campaignMode : multiMode;
        campaignMode.Hide();
        multiMode.Hide();
        challengeMode.Hide();
        currentMode.Show();
        currentMode.Init();
    }

    public void DrawTime() => currentMode?.DrawTime();
    public void DrawProperty() => currentMode?.DrawProperty();
    public void DrawTotalKillCount() => currentMode?.DrawTotalKillCount();
    public void ShakeGold() => currentMode?.ShakeGold();
    public void ShakeEnergy() => currentMode?.ShakeEnergy();
    public bool OnBackKey() => currentMode?.OnBackKey() ?? false;

    public void StealGold(long amount)
    {
        if (currentMode == null || stealGoldSamplePool == null) return;
        ShakeGold();
        Fly(stealGoldSamplePool, currentMode.StealGoldMarker, amount);
    }

    public void StealTablet(long amount)
    {
        if (currentMode == null || stealEnergySamplePool == null) return;
        ShakeEnergy();
        Fly(stealEnergySamplePool, currentMode.StealEnergyMarker, amount);
    }

    /// From a place of the ward.
    public void Collect(GameEffectType type, Vector3 place)
    {
        bool isGold = type == GameEffectType.EARN_GOLD;
        if (currentMode == null || (isGold ? goldPool : type == GameEffectType.EARN_TABLET ? energyPool : null) is not { } pool) return;
        if (Canvas.Of(Object) is not { } canvas || TQCameraManager.Instance.BattleCamera is not { } camera || !Matrix3x2.Invert(canvas.ToWindow, out var back)) return;
        var from = Vector2.Transform(camera.ToScreen(new(place.X, place.Y)), back * canvas.Object.World);
        var coin = pool.Pop();
        coin.MoveUnder(Object);
        coin.Get<CoinFlight>().Play(from, isGold ? currentMode.costGold : currentMode.costEnergy, () => pool.Push(coin));
    }

    /// Whoever leaves the game alone comes back to a night that has waited.
    protected override void Paused(bool paused)
    {
        if (paused) currentMode?.OnPauseBattle();
    }

    void Fly(MVGameObjectPool pool, SceneObject from, long amount)
    {
        var label = pool.Pop();
        label.MoveUnder(Object);
        label.Get<BattleUIStealResourceEffect>().Play(from.WorldPosition, amount.GetKMBTString(LongestNumber), () => pool.Push(label));
    }

    MVGameObjectPool? MakePool(Component? sample) => sample == null ? null : new(sample.Object, 1, Object);
}
