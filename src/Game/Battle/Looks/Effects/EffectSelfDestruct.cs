/// Takes an effect back when it is over, or when what it belongs to is gone.
public class EffectSelfDestruct : UpdateableMonoScript
{
    /// Seconds. Below 0: it never ends by itself.
    public float destructTime = 1;

    /// What its template says.
    float ownTime;

    float passedTime;
    GameEffectType effectType;
    Battle? Battle;
    int objectId, objectId2 = -1;

    protected override void Created() => ownTime = destructTime;

    public override void OnUpdate(float time)
    {
        if (IsGone) UpdateManager.Instance.DeregisterAtPostCommonUpdater(this);
        // In its pool it stays registered: a removal counts a frame later, and could hit one that is shown again by then.
        if (IsGone || !Object.Active || Battle?.battleProcess == BattleProcess.Pause) return;
        if (HasLostItsObject) HideEffect();
        else if (destructTime >= 0 && (passedTime += time) >= destructTime) HideEffect();
    }

    /// One that was endless for somebody else ends as its template says: nobody would take it back.
    public void Initialization(GameEffectType effectType) => Initialization(effectType, destructTime < 0 ? ownTime : destructTime);

    public void Initialization(GameEffectType effectType, float playTime)
    {
        (this.effectType, destructTime, passedTime) = (effectType, playTime, 0);
        (Battle, objectId, objectId2) = (null, 0, -1);
        UpdateManager.Instance.RegisterAtPostCommonUpdater(this);
    }

    /// It ends with the first object, or with the second.
    public void SetLinkObject(Battle battle, int objectId, int objectId2 = -1) => (Battle, this.objectId, this.objectId2) = (battle, objectId, objectId2);

    public void HideEffect() => BattleEffectManager.Instance?.HideEffect(effectType, Object);

    public void SetSortingLayerId()
    {
        foreach (var particles in Object.All<Particles>(inactiveToo: true)) particles.Layer = Layer.Effects;
    }

    bool HasLostItsObject => Battle != null && (Battle.FindObject(objectId) == null || objectId2 != -1 && Battle.FindObject(objectId2) == null);
}
