/// What players wear. The numbers are those of the items.
public enum GEAR_TYPE { EMBLEM = 5000, FRAME = 6000 }
