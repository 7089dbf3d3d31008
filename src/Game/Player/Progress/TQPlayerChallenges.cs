namespace TQ.Player;

/// How the player did in challenges.
public sealed class TQPlayerChallenges : TQPlayerSystem<TQPlayerChallenge, EntityChallenge, int>;
