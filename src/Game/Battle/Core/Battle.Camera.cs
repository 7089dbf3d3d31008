/// What the player sees and touches.
public partial class Battle
{
    /// Told by the interface when the lamps go out.
    public Action? OnAmbientLightOff { get; private set; }

    Action<ToastMessageType, string>? showToastEvent;

    /// For who guides the player.
    public Action? onIntoBed;
    public Action<TowerData>? onBuildTower, onUpgradeTower, onSellTower;

    public bool hasOnIntoBedListeners => onIntoBed != null;

    public void OnIntoBed() => onIntoBed?.Invoke();

    public void OnBuildTower(TowerData tower) => onBuildTower?.Invoke(tower);

    public void OnUpgradeTower(TowerData tower) => onUpgradeTower?.Invoke(tower);

    public void OnSellTower(TowerData tower) => onSellTower?.Invoke(tower);

    public void SetToastEvent(Action<ToastMessageType, string>? toast) => showToastEvent = toast;

    public void SetAmbientLightEvent(Action? lightOff) => OnAmbientLightOff = lightOff;

    public void InvokeToastMessage(ToastMessageType type, string text) => showToastEvent?.Invoke(type, text);

    /// Holds the camera where it is, and lets nothing hear touches.
    public void SetHoldInput(bool hold)
    {
        camera2DInput?.isHoldInput = hold;
        foreach (var trigger in Object.All<IBattleTouchTrigger>(inactiveToo: true)) trigger.Hears = !hold;
    }

    public void SetHoldMove(bool hold)
    {
        SetHoldInput(hold);
        camera2DInput?.isHoldMove = hold;
    }

    public void SetPlayerUnitTransform(SceneObject? followed) => camera2DInput?.SetPlayerTransform(followed);

    public void SetCameraMoveVectorToPlayerPos() => camera2DInput?.SetMoveVectorToNowCampos();

    public void CameraMoveToTile(MapNodeCoordinate coordinate) => camera2DInput?.SetMoveVectorForced(NodeUtils.GetWorldPosFromMapTile(tilemap, coordinate));

    /// From 0, the natural size, to 1. Returns whether the camera is at its natural size.
    public bool ZoomBattle(float factor)
    {
        if (camera2DInput is not { } camera) return true;
        if (factor == 0) camera.SetZoomIn();
        else camera.SetZoomOut(camera.OriginCameraSize + (zoomOutSize - camera.OriginCameraSize) * factor);
        return camera.IsZoom();
    }

    /// Each map answers to one kind of alert.
    public void AlertEffectPlay(AlertType type)
    {
        if (type == alertType) alertEffect?.PlayEmergency();
    }

    /// For who lays out stages.
    public void AutoDectectAlignObjects()
    {
        Object.Child("Grid/DecolationTile")?.Position = new(0, 0.3f, 0);
        Object.Child("Grid/BottomWall")?.Position = new(0, 0.3f, 0);
        Object.Child("Grid/TopWall")?.Position = new(0, 0.1f, 0);
    }

    public void CompressAllTileMapBoundary()
    {
        foreach (var tiles in Object.All<TileMap>(inactiveToo: true)) tiles.Compress();
    }
}
