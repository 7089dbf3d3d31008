/// Only a complete tower works.
public enum TowerState { Build = 0, Destroy = 1, Complete = 2 }

/// What shows on a door that such a tower strengthens. The names are those of the towers' templates.
public enum TowerSpecialEffect { None = 0, Cooler = 1, ElectricalTransformer = 2 }

[Saved]
public sealed class TowerSPEffectDictionary : ZP.Inspector.VisibleDictionary<TowerSpecialEffect, SceneObject>;
