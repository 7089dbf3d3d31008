using Morvale.SpriteRenderer;
using ZP.Game.Common;

/// After a round of a challenge: its rewards come one by one, and the player takes one of them. The battle waits.
public sealed class PopupSelectMissionReward : PopupItem
{
    public UISelectMissionRewardItem rewardItemSample;
    public SceneObject itemContainer, btnClose;
    public Text txtRound;

    /// In order. The first one is the sample itself.
    readonly List<UISelectMissionRewardItem> addedItems = [];

    MissionBattle? battle;
    BattleMission? battleMission;
    Action? _onClose;

    /// They still appear, and nothing can be taken.
    public bool isIntro { get; private set; }

    public override bool isCloseableFromOutSideClick => false;

    public override bool isUnexpected => true;

    public override void Init()
    {
        rewardItemSample.Object.Active = false;
        addedItems.Clear();
    }

    public override void Dispose()
    {
        var done = _onClose;
        (battle, battleMission, _onClose) = (null, null, null);
        done?.Invoke();
    }

    public void Show(MissionBattle battle, BattleMission mission, Action onClose)
    {
        (this.battle, battleMission, _onClose) = (battle, mission, onClose);
        txtRound.Value = "CALL_ROUND_DONE".GetML($"{mission.data.waveNo}");
        for (int i = 0; i < mission.rewardData.Count; i++)
        {
            var item = i == 0 ? rewardItemSample : rewardItemSample.Object.Clone(itemContainer).Get<UISelectMissionRewardItem>();
            item.Object.Active = true;
            item.Draw(i, mission.rewardData[i], OnClickClaim);
            addedItems.Add(item);
        }
        isIntro = true;
        btnClose.Active = false;
        for (int i = 0; i < addedItems.Count; i++) addedItems[i].PlayIntro(i == addedItems.Count - 1 ? OnIntroEnd : null);
    }

    public void OnClickClaim(int index)
    {
        if (isIntro || battleMission!.rewardData[index].missionRewardType == MissionRewardType.NONE) return;
        battle!.battleMissionSystem.RewardClaim(battleMission, index);
        SoundManager.Instance?.PlayUIEffect(UIEffectType.GET_REWARDS);
        OnClose();
    }

    /// Whoever takes nothing goes on without.
    public override void OnClose()
    {
        if (isIntro) return;
        if (battle.Exists)
        {
            var missions = battle!.battleMissionSystem;
            if (!battleMission!.isClaimed) missions.RewardClaim(battleMission, -1);
            battle.ResumeGame();
            if (missions.NowMission is { } next) BattleUIManager.Instance?.EtcUI.DrawWave(next.data.waveNo);
        }
        base.OnClose();
    }

    /// Only its own button gives the reward up: an Escape may be one too many.
    public override void OnBackKey() { }

    void OnIntroEnd()
    {
        btnClose.Active = true;
        isIntro = false;
    }
}

/// One of them.
public sealed class UISelectMissionRewardItem : Component
{
    /// What kind of reward it is shows in its colour and in a word.
    [Saved]
    public sealed class Kind
    {
        public MissionRewardType type;
        public Sprite? plate, down;
        public Colour line;
        public string key = "";
    }

    public Kind[] kinds = [];
    public Group container;
    public Button button;
    public MVSpriteAtlasImageRenderer thumb;
    public Text txtSpec, txtKind;

    /// Seconds: how long it takes to appear, and how much later than the one before.
    public float fadeDurationSec = 0.1f, fadeDelaySecPerIndex = 0.1f;

    Action<int>? _onSelect;

    public int index { get; private set; }
    public ChallengeMissionRewardData? rewardData { get; private set; }

    public void Draw(int index, ChallengeMissionRewardData data, Action<int> onSelect)
    {
        (this.index, rewardData, _onSelect) = (index, data, onSelect);
        thumb.SpriteName = data.rewardIconResource;
        txtSpec.Value = data.locRewardExplain.GetML();
        if (Array.Find(kinds, kind => kind.type == data.missionRewardType) is not { } kind) return;
        (button.Picture!.Sprite, button.Down) = (kind.plate, kind.down);
        (txtSpec.ink, txtKind.ink, txtKind.Value) = (kind.line, kind.line, kind.key.GetML());
    }

    /// In real time: the battle stands still.
    public void PlayIntro(Action? onComplete)
    {
        App.Tweens.StopAll(container);
        container.Alpha = 0;
        var fade = App.Tweens.Fade(container, 1, fadeDurationSec).After(fadeDelaySecPerIndex * index).InRealTime();
        if (onComplete != null) fade.Then(onComplete);
    }

    public void OnClick() => _onSelect?.Invoke(index);
}
