/// What awaits the player, over the board, while the battle already prepares.
public sealed class BattlePreviewUILayerV2 : Component
{
    public void ShowPreview(BattleMode mode, Action onEnd) { }
}
