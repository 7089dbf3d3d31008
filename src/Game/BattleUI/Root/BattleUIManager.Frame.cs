using TQ.Player;

/// What happens by itself: the warning of the last minute, counts and alerts.
public sealed partial class BattleUIManager
{
    /// Part of the way that the warning goes with each frame.
    const float WarningStep = 0.348f;

    /// Units of the world from the player's door, the part of its health below which it fails, and seconds until the drums believe that nobody is near.
    const float EarShot = 4.5f, Failing = 0.5f;
    const int Calm = 6;

    /// Battles in which the same advice is given.
    const int AdviceNights = 2;

    int calm;

    /// Frames after which levels are sorted out again, and how close in tiles two monsters are one crowd.
    const int Glance = 6;
    static readonly Vector2 crowd = new(1.1f, 0.8f);

    /// When the player's door broke, and for how many seconds it is felt.
    double brokeAt = double.NegativeInfinity;
    const double Throbs = 5;

    /// By seconds since the preparation began. Each is said once.
    readonly Dictionary<int, List<BattleAlertData>> alertList = [];

    /// The last second that was handled.
    int countDownDisplayedTime = -1;

    public override void OnUpdate(float time)
    {
        if (!isInitialized || !linkedBattle.Exists) return;
        var battle = linkedBattle!;
        // Any click may cost gold, or lead the patient away.
        App.IgnoresWakingClick = battle.battleProcess is BattleProcess.ReadyProcess or BattleProcess.MainProcess;
        if (mainProcessUI.Object.Active) mainProcessUI.OnUpdate(time);
        if (!IsMultiMode && battle.battleProcess != BattleProcess.Pause) supplyBoxUI?.OnUpdate(time);
        etcUI.OnUpdate(time);
        SayWaiting();
        int passed = battle.GetPassedTime(), remain = battle.GetReaminTime();
        Warn(battle, remain);
        if (App.Clock.Frames % Glance == 0) ThinCrowds(battle);
        if (passed == countDownDisplayedTime) return;
        // Without a preparation the clock has left 0 before anybody looks.
        bool begins = countDownDisplayedTime == -1 && battle.GetBattleReadyTime() == 0;
        countDownDisplayedTime = passed;
        Strain(battle);
        etcUI.SeatMonsters();
        btnLeave?.Active = CanLeave;
        if (begins) CountToStart(battle, 0);
        else if (passed <= 0 && passed >= startCountDownTime) CountToStart(battle, passed);
        else if (remain != 0 && remain <= endCountDownTime) Announce(ToastMessageType.COUNT_DOWN, $"{remain}");
        SayAlerts(passed + battle.GetBattleReadyTime());
    }

    /// The worst moment of a night: all shakes, and for some seconds the screen's edges throb.
    public void DoorBroke()
    {
        brokeAt = App.Clock.Now;
        if (TQCameraManager.Instance?.BattleCamera is { } eye) App.Tweens.Shake(eye.Object, new(0.22f, 0.16f, 0), 0.45f);
    }

    float Breach()
    {
        double passed = App.Clock.Now - brokeAt;
        return passed > Throbs ? 0 : (float)((1 - passed / Throbs) * (0.7 + 0.3 * Math.Cos(passed * 7)));
    }

    void Warn(Battle battle, int remain)
    {
        if (remain >= battle.WARNING_REMAIN_SEC) TQCameraManager.Instance.SetBattleVolumeWarning(Breach(), WarningStep);
        else if (remain <= 0) SoundManager.Instance?.StopAmbient();
        else
        {
            TQCameraManager.Instance.SetBattleVolumeWarning(battle.currentWarningRatio, WarningStep);
            SoundManager.Instance?.PlayLastMinute();
        }
    }

    /// Once a second: the music tells how near they are, and how the player's door stands.
    void Strain(Battle battle)
    {
        if (battle.GetMyPlayer()?.GetLowHPTower() is not { } door || battle.Enemy is not { } night) return;
        bool isNear = false;
        foreach (var monster in night.unitManager.battleObjects.Values)
            isNear |= monster.IsAlive() && Flat(monster.Object.WorldPosition - door.Object.WorldPosition).Length() < EarShot;
        if (isNear) calm = Calm;
        else calm--;
        SoundManager.Instance?.SetTension(calm > 0, door.HPRate < Failing);
    }

    /// Of a crowd only the strongest shows its level.
    static void ThinCrowds(Battle battle)
    {
        if (battle.Enemy?.unitManager.battleObjects.Values is not { } monsters) return;
        foreach (var one in monsters)
        {
            if (one is not UnitObject { unitData.hpBar: { Level: > 0 } bar }) continue;
            bool yields = false;
            foreach (var other in monsters)
            {
                if (other == one || other is not UnitObject { unitData.hpBar.Level: var level } || level < bar.Level || level == bar.Level && other.GetObjectID() > one.GetObjectID()) continue;
                var way = Vector2.Abs(Flat(other.Object.WorldPosition - one.Object.WorldPosition));
                yields |= way.X < crowd.X && way.Y < crowd.Y;
            }
            bar.LeaveLevelTo(yields);
        }
    }

    static Vector2 Flat(Vector3 way) => new(way.X, way.Y);

    void CountToStart(Battle battle, int passed)
    {
        SoundManager.Instance?.PlayAmbient(AmbientType.LAST_ONE_MINUTE, isLoop: true);
        if (passed != 0)
        {
            Announce(ToastMessageType.COUNT_DOWN, $"{-passed}");
            return;
        }
        SoundManager.Instance?.PlayAmbient(AmbientType.I_See_You);
        battle.OnAmbientLightOff?.Invoke();
        if (battle is MissionBattle { battleMissionSystem.NowMission: { } first }) etcUI.DrawWave(first.data.waveNo); // the first task may be done already
    }

    void ReadAlerts()
    {
        alertList.Clear();
        if (linkedBattle is BattleRunMode) return; // whoever runs has neither door nor turret
        if (BattleAlertDataManager.Instance.FindObjects(battleMode) is not { } rows) return;
        int length = linkedBattle!.GetMaxTime();
        bool isExperienced = linkedBattle.CampaignData is CampaignData night && CampaignPartDataManager.Instance.FindByCampaignId(night.id) is { partId: > 1 };
        foreach (var row in rows.Values)
        {
            if (isExperienced && row.messageType == ToastMessageType.CHARACTER_ACTION) continue; // how to play is known by then
            if (row.timeSec < 0 && length < 0) continue; // without an end nothing counts back from it
            int second = (row.timeSec >= 0 ? row.timeSec : length + row.timeSec) + linkedBattle!.GetBattleReadyTime();
            if (!alertList.TryGetValue(second, out var same)) alertList.Add(second, same = []);
            same.Add(row);
        }
    }

    /// Warnings are for every night.
    static bool IsAdvice(BattleAlertData row) => row.messageType is ToastMessageType.INFO or ToastMessageType.CHARACTER_ACTION;

    void SayAlerts(int second)
    {
        foreach (var (at, rows) in alertList)
        {
            if (at > second) continue;
            foreach (var row in rows)
                if (!IsAdvice(row) || TQPlayerLocalSavedDataSet.GetInstance().Advise(row.locMessage, AdviceNights)) Announce(row.messageType, row.Message);
            rows.Clear();
        }
    }
}
