namespace TQ.Player;

public sealed class TQPlayerReviewTracker;
