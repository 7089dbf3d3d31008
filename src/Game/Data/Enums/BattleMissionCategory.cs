/// What a challenge is about.
public enum BattleMissionCategory { KILL = 0, TIME = 1, RESOURCE = 2 }
