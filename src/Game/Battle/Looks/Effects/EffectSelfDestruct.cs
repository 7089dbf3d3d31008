/// Takes an effect back when it is over, or when what it belongs to is gone.
public class EffectSelfDestruct : UpdateableMonoScript
{
    /// Seconds. Below 0: it never ends by itself.
    public float destructTime = 1;

    float passedTime;
    GameEffectType effectType;
    Battle? Battle;
    int objectId, objectId2 = -1;

    public override void OnUpdate(float time) => throw Todo.Battle(nameof(EffectSelfDestruct));

    public void Initialization(GameEffectType effectType) => throw Todo.Battle($"{nameof(EffectSelfDestruct)}.{nameof(Initialization)}");
    public void Initialization(GameEffectType effectType, float playTime) => throw Todo.Battle($"{nameof(EffectSelfDestruct)}.{nameof(Initialization)}");

    /// It ends with the first object, or with the second.
    public void SetLinkObject(Battle battle, int objectId, int objectId2 = -1) => (Battle, this.objectId, this.objectId2) = (battle, objectId, objectId2);

    public void HideEffect() => throw Todo.Battle($"{nameof(EffectSelfDestruct)}.{nameof(HideEffect)}");

    public void SetSortingLayerId() => throw Todo.Battle(nameof(SetSortingLayerId));
}
