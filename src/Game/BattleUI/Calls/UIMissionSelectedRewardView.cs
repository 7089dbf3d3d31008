using Morvale.SpriteRenderer;

/// The rewards that the player took in this challenge. Those that end leave the row.
public sealed class UIMissionSelectedRewardView : Component
{
    public SceneObject itemContainer;

    /// Also the first one.
    public UIMissionSelectedRewardViewItem itemSample;

    readonly List<UIMissionSelectedRewardViewItem> addedItems = [];
    readonly Stack<UIMissionSelectedRewardViewItem> removedItems = [];

    public void Initialization()
    {
        addedItems.Clear();
        removedItems.Clear();
        itemSample.Object.Active = false;
    }

    public void Add(ChallengeMissionRewardData data, TowerBuff? rewardBuff, SkillCardLevelData? cardData)
    {
        var item = removedItems.Count > 0 ? removedItems.Pop()
            : addedItems.Count == 0 ? itemSample
            : itemSample.Object.Clone(itemContainer).Get<UIMissionSelectedRewardViewItem>();
        addedItems.Add(item);
        item.Object.Active = true;
        item.Object.Index = addedItems.Count - 1;
        item.Draw(data, rewardBuff, cardData);
    }

    public void OnUpdate(float time)
    {
        for (int i = 0; i < addedItems.Count; i++)
        {
            var item = addedItems[i];
            if (!item.isRequireDestroy)
            {
                item.OnUpdate(time);
                continue;
            }
            addedItems.RemoveAt(i--);
            item.Clear();
            item.Object.Active = false;
            removedItems.Push(item);
        }
    }
}

/// One of them: how long it still works, or whether its gift was used.
public sealed class UIMissionSelectedRewardViewItem : Component
{
    const float TipTime = 1;

    /// Lies dark over the other as far as it is used up.
    public MVSpriteAtlasImageRenderer iconProgress;

    public MVSpriteAtlasImageRenderer icon;
    public Text txtLabel;

    ChallengeMissionRewardData? _data;
    TowerBuff? _rewardBuff;
    SkillCardLevelData? _cardData;
    bool _isUsedCard;
    int _freeTowerId, _freeCountSnapshot, shown;
    TOWER_CATEGORY _freeUpgradeCateogry;

    public bool isRequireDestroy => _rewardBuff is { isActivate: false } or { buffTime: > 0, RemainTime: <= 0 };

    static SkillCardSystem? Cards => BaseBattleHandler.Instance?.Battle.MainPlayer?.cardSystem;

    public void Draw(ChallengeMissionRewardData data, TowerBuff? rewardBuff, SkillCardLevelData? cardData)
    {
        (_data, _rewardBuff, _cardData) = (data, rewardBuff, cardData);
        icon.SpriteName = iconProgress.SpriteName = data.rewardIconResource;
        (txtLabel.Value, shown) = ("", 0);
        _isUsedCard = false;
        _freeTowerId = -1;
        _freeUpgradeCateogry = TOWER_CATEGORY.NONE;
        if (cardData != null)
            if (TowerDataManager.Instance.ContainsObject(cardData.freeTowerId)) _freeTowerId = cardData.freeTowerId;
            else _freeUpgradeCateogry = cardData.freeUpgradeCateogry;
        _freeCountSnapshot = CountGifts();
        OnUpdate(0);
    }

    public void OnUpdate(float time)
    {
        if (BaseBattleHandler.Instance is not { isInit: true } || _isUsedCard) return;
        if (_rewardBuff is { buffTime: > 0 } buff)
        {
            ProgressOn(buff.passedTime / buff.buffTime);
            Label((int)MathF.Round(buff.RemainTime));
            return;
        }
        bool isGift = _freeTowerId >= 0 || _freeUpgradeCateogry != TOWER_CATEGORY.NONE;
        _isUsedCard = isGift && CountGifts() < _freeCountSnapshot;
        if (_isUsedCard) ProgressOn(1); else ProgressOff();
        Label(isGift && !_isUsedCard ? 1 : 0);
    }

    public void Clear() => (_data, _rewardBuff, _cardData) = (null, null, null);

    public void ProgressOn(float fill)
    {
        iconProgress.Object.Active = true;
        iconProgress.image!.Amount = Math.Clamp(fill, 0, 1);
    }

    public void ProgressOff() => iconProgress.Object.Active = false;

    public void OnTooltip()
    {
        if (_data != null) TQTooltipManager.Instance.Show(Object, "", _data.locRewardExplain.GetML(), TipTime, false);
    }

    /// Builds or upgrades for nothing that are left of its kind.
    int CountGifts()
    {
        if (Cards is not { } cards) return 0;
        int count = 0;
        if (_freeTowerId >= 0)
            foreach (int tower in cards.freeTowerList) count += tower == _freeTowerId ? 1 : 0;
        else if (_freeUpgradeCateogry != TOWER_CATEGORY.NONE)
            foreach (var category in cards.freeUpgradeCategoryList) count += category == _freeUpgradeCateogry ? 1 : 0;
        return count;
    }

    /// Nothing for 0.
    void Label(int number)
    {
        if (shown == number) return;
        shown = number;
        txtLabel.Value = number == 0 ? "" : $"{number}";
    }
}
