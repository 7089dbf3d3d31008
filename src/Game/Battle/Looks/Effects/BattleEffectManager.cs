using Morvale.Effects;
using Morvale.ObjectPooling;
using Morvale.TQ;

/// Shows what happens, from pools. A battle without it misses nothing.
public class BattleEffectManager : UpdateableMonoScript
{
    /// Of each kind, ready before the first one is shown.
    const int Ahead = 5;

    public Colour colorRequiredTower = Colour.White;
    public MVFadeEffect uiTileFadeEffect = new();

    /// For texts, and for what happens in the world.
    public Canvas? effectLayer2D;
    public SceneObject? effectLayer3D;
    public EffectParticleDictionary effectDictionary = [];

    /// What a critical hit took.
    public SceneObject? blowNumber;

    readonly Dictionary<GameEffectType, MVGameObjectPool> effectPools = [];
    MVGameObjectPool? blows;
    readonly List<ReserveEffect> reserveEffects = [], completedEffects = [];

    public static BattleEffectManager? Instance => App.Current.Only<BattleEffectManager>();

    public Canvas? EffectLater2D => effectLayer2D;
    public SceneObject? EffectLater3D => effectLayer3D;
    public int EffectDicMaxCount => effectDictionary.Count;
    public List<GameEffectType> effectKeyList => [.. effectDictionary.Keys];

    public void Initialization()
    {
        foreach (var pool in effectPools.Values) pool.Dispose();
        effectPools.Clear();
        effectLayer2D?.World = TQCameraManager.Instance.BattleCamera;
        foreach (var (type, template) in effectDictionary)
        {
            bool isText = type is GameEffectType.EARN_GOLD or GameEffectType.EARN_TABLET or GameEffectType.ATTACK_MISS;
            effectPools.Add(type, new(template, Ahead, isText ? effectLayer2D?.Object : effectLayer3D));
        }
        blows?.Dispose();
        blows = blowNumber == null ? null : new(blowNumber, Ahead, effectLayer2D?.Object);
        reserveEffects.Clear();
        completedEffects.Clear();
        uiTileFadeEffect.On();
        UpdateManager.Instance.RegisterAtPreCommonUpdater(this);
    }

    public void Dispose()
    {
        uiTileFadeEffect.Off();
        reserveEffects.Clear();
        completedEffects.Clear();
        UpdateManager.Instance.DeregisterAtPreCommonUpdater(this);
    }

    /// An effect that shows later is looked at before its time goes on.
    public override void OnUpdate(float time)
    {
        uiTileFadeEffect.Update(time);
        foreach (var effect in reserveEffects)
        {
            if (effect.passedTime >= effect.effectDelay)
            {
                if (effect.msg != null) ShowTextEffect(effect.effectType, effect.position, effect.msg, 0);
                else ShowEffect(effect.effectType, effect.position, effect.playTime);
                completedEffects.Add(effect);
            }
            effect.passedTime += time;
        }
        foreach (var effect in completedEffects) reserveEffects.Remove(effect);
        completedEffects.Clear();
    }

    /// For as long as the last time.
    public EffectSelfDestruct? ShowEffect(GameEffectType effectType, Vector3 position)
    {
        var effect = Place(effectType, position)?.Own<EffectSelfDestruct>();
        effect?.Initialization(effectType);
        return effect;
    }

    /// For so many seconds. Below 0: until somebody hides it.
    public EffectSelfDestruct? ShowEffect(GameEffectType effectType, Vector3 position, float playTime)
    {
        var effect = Place(effectType, position)?.Own<EffectSelfDestruct>();
        effect?.Initialization(effectType, playTime);
        return effect;
    }

    public void ReserveEffect(GameEffectType effectType, Vector3 position, float delay, float playTime) =>
        reserveEffects.Add(new() { effectType = effectType, position = position, effectDelay = delay, playTime = playTime });

    public void ReserveTextEffect(GameEffectType effectType, Vector3 position, float delay, string text) =>
        reserveEffects.Add(new() { effectType = effectType, position = position, effectDelay = delay, msg = text });

    public void ShowTextEffect(GameEffectType effectType, Vector3 position, string text, float delay)
    {
        if (delay > 0)
        {
            ReserveTextEffect(effectType, position, delay, text);
            return;
        }
        if (Place(effectType, position) is not { } shown) return;
        if (shown.Own<TextEffect>() is { } effect) effect.SetText(text, 0);
        else HideEffect(effectType, shown);
    }

    public void ShowBlow(Vector3 position, long damage)
    {
        if (blows?.Pop() is not { } shown) return;
        shown.WorldPosition = position;
        shown.Get<TextEffect>().SetText(damage.GetKMBTString(99999), 0);
    }

    /// One that is back already stays there: nobody may get it twice.
    public void HideEffect(GameEffectType effectType, SceneObject effect)
    {
        if (effect.Active && (effectType == GameEffectType.NONE ? blows : effectPools.GetValueOrDefault(effectType)) is { } pool) pool.Push(effect);
    }

    public float GetUiTileAlpha() => uiTileFadeEffect.alpha;

    /// A kind without a template shows nothing.
    SceneObject? Place(GameEffectType effectType, Vector3 position)
    {
        if (!effectPools.TryGetValue(effectType, out var pool)) return null;
        var effect = pool.Pop();
        // Its sparks are born where it is switched on.
        effect.Active = false;
        // And what it was attached to last may just have bounced.
        var template = effectDictionary[effectType];
        (effect.Scale, effect.Angle) = (template.Scale, template.Angle);
        effect.WorldPosition = position;
        effect.Active = true;
        return effect;
    }
}
