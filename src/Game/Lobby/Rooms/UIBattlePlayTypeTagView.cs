using Morvale.ObjectPooling;

/// What is special about a shared ward.
public sealed class UIBattlePlayTypeTagView : Component
{
    public SceneObject itemContainer;
    public UIBattlePlayTypeTagItem sampleItem;

    MVGameObjectPoolRetriver<MVGameObjectPool>? itemPool;

    public void Draw(MultiPlayCampaignData ward) => Draw([.. new[] { PlayType.COLLECT, PlayType.ENEMY_RUN }.Where(type => (ward.playType & type) != 0)]);

    public void Draw(IReadOnlyList<PlayType> playTypes)
    {
        itemPool ??= new(new(sampleItem.Object, 1, Object));
        itemPool.Retrive();
        foreach (var type in playTypes)
        {
            var tag = itemPool.Pop();
            tag.Active = true;
            tag.MoveUnder(itemContainer, keepWorldPlace: false);
            tag.Get<UIBattlePlayTypeTagItem>().Draw(type);
        }
    }

    public void Clear() => itemPool?.Retrive();
}

/// Says more while it is pressed.
public sealed class UIBattlePlayTypeTagItem : Component
{
    const float TipTime = 2;

    public SceneObject tagCollectType, tagEnemyRunType;

    public PlayType playType { get; private set; }

    public void Draw(PlayType playType)
    {
        this.playType = playType;
        tagCollectType.Active = (playType & PlayType.COLLECT) != 0;
        tagEnemyRunType.Active = (playType & PlayType.ENEMY_RUN) != 0;
    }

    public void Clear() => Draw(PlayType.NORMAL);

    protected override void Pressed(Touch touch)
    {
        var (title, text) = playType switch
        {
            PlayType.ENEMY_RUN => ("MULTI_ENEMY_RUN_BATTLE", "MULTI_ENEMY_RUN_BATTLE_EXP"),
            PlayType.COLLECT => ("MULTI_ORB_BATTLE", "MULTI_ORB_BATTLE_EXP"),
            _ => ("", "")
        };
        if (title != "") TQTooltipManager.Instance.Show(Object, title.GetML(), text.GetML(), TipTime, true);
    }
}
