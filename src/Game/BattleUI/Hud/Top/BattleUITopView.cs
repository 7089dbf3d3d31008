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

    MVGameObjectPool? stealGoldSamplePool, stealEnergySamplePool;

    public BattleMode battleMode { get; private set; }

    /// None before Draw.
    public BattleUITopViewMode? currentMode { get; private set; }

    /// Once for a battle.
    public void Draw(BattleMode mode)
    {
        battleMode = mode;
        stealGoldSamplePool ??= MakePool(stealGoldSample);
        stealEnergySamplePool ??= MakePool(stealEnergySample);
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

    MVGameObjectPool? MakePool(BattleUIStealResourceEffect? sample) => sample == null ? null : new(sample.Object, 1, Object);
}
