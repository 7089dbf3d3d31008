/// What a player may choose after a challenge's mission.
public enum MissionRewardType { NONE = 0, BUFF = 1, DEBUFF = 2, CARD_ID = 3 }
