/// What something costs in a battle, and whether the player can pay it.
public sealed class UIBattleCostButton : Component
{
}
