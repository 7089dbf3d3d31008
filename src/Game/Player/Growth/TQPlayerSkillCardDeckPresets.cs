namespace TQ.Player;

public sealed class TQPlayerSkillCardDeckPresets;
