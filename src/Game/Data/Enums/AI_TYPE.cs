/// How an ally plays. The values are the ids of rows of the AI player table.
public enum AI_TYPE { LAZY = 0, ROOM_LOVER = 1, HUNTER = 2 }
