using Morvale.Effects;
using Morvale.ObjectPooling;

/// Shows what happens, from pools. A battle without it misses nothing.
public class BattleEffectManager : UpdateableMonoScript
{
    public Colour colorRequiredTower = Colour.White;
    public MVFadeEffect uiTileFadeEffect = new();

    /// For texts, and for what happens in the world.
    public Canvas? effectLayer2D;
    public SceneObject? effectLayer3D;
    public EffectParticleDictionary effectDictionary = [];

    readonly Dictionary<GameEffectType, MVGameObjectPool> effectPools = [];
    readonly List<ReserveEffect> reserveEffects = [], completedEffects = [];

    public static BattleEffectManager? Instance => App.Current.Only<BattleEffectManager>();

    public Canvas? EffectLater2D => effectLayer2D;
    public SceneObject? EffectLater3D => effectLayer3D;
    public int EffectDicMaxCount => effectDictionary.Count;
    public List<GameEffectType> effectKeyList => [.. effectDictionary.Keys];

    public void Initialization() => throw Todo.Battle($"{nameof(BattleEffectManager)}.{nameof(Initialization)}");

    public void Dispose()
    {
        uiTileFadeEffect.Off();
        reserveEffects.Clear();
        completedEffects.Clear();
        UpdateManager.Instance.DeregisterAtPreCommonUpdater(this);
    }

    public override void OnUpdate(float time) => throw Todo.Battle($"{nameof(BattleEffectManager)}.{nameof(OnUpdate)}");

    /// For as long as it takes, or for so many seconds. Below 0: until somebody hides it.
    public EffectSelfDestruct? ShowEffect(GameEffectType effectType, Vector3 position) => throw Todo.Battle(nameof(ShowEffect));
    public EffectSelfDestruct? ShowEffect(GameEffectType effectType, Vector3 position, float playTime) => throw Todo.Battle(nameof(ShowEffect));

    public void ReserveEffect(GameEffectType effectType, Vector3 position, float delay, float playTime) =>
        reserveEffects.Add(new() { effectType = effectType, position = position, effectDelay = delay, playTime = playTime });

    public void ReserveTextEffect(GameEffectType effectType, Vector3 position, float delay, string text) =>
        reserveEffects.Add(new() { effectType = effectType, position = position, effectDelay = delay, msg = text });

    public void ShowTextEffect(GameEffectType effectType, Vector3 position, string text, float delay) => throw Todo.Battle(nameof(ShowTextEffect));

    public void HideEffect(GameEffectType effectType, SceneObject effect) => throw Todo.Battle(nameof(HideEffect));

    public float GetUiTileAlpha() => uiTileFadeEffect.alpha;
}
