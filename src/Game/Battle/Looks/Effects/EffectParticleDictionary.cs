/// What each effect is cloned from.
[Saved]
public sealed class EffectParticleDictionary : ZP.Inspector.VisibleDictionary<GameEffectType, SceneObject>;
