namespace TQ.Player;

public sealed class TQPlayerSkillCards;
