/*
 * Offers the camera to battles as IBattleCamera, through explicit members that pass each call on
 * to the class's own methods.
 */
namespace ZP.Game.Common;

/// As battles see it.
public sealed partial class Camera2DInput : IBattleCamera
{
    bool IBattleCamera.isHoldInput { get => isHoldInput; set => SetHoldInput(value); }
    bool IBattleCamera.isHoldMove { get => isHoldMove; set => SetHoldMove(value); }
    bool IBattleCamera.IsZoom => IsZoom();

    void IBattleCamera.Initialization(Vector3 tileBoundCenter, int width, int height) => Initialization(tileBoundCenter, (width, height));
}
