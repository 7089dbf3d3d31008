namespace TQ.Player;

/// Where rooms meet.
public enum SERVER_LOCATION { NONE = 0, ASIA = 1, US = 2 }
