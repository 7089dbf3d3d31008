/// What a challenge's mission counts.
public enum ChallengeMissionType { BUILD = 0, UPGRADE = 1, RESOURCE = 2, KILL = 3, TIME = 4, COLLECT = 5 }
