/// What a card adds to the bullets of its tower.
public enum ModuleEffectType { NONE = 0, SPLASH = 1, STUN_GUN = 2, SNIPER = 3 }
