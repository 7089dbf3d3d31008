/// The battle's camera, as battles move it. None without a window.
public interface IBattleCamera
{
    static IBattleCamera? Instance => App.Current.Only<IBattleCamera>();

    bool isHoldInput { get; set; }
    bool isHoldMove { get; set; }

    /// Half the height of the view at its natural size, in tiles.
    float OriginCameraSize { get; }

    /// At its natural size.
    bool IsZoom { get; }

    /// The board's middle in the world, and its size in tiles.
    void Initialization(Vector3 tileBoundCenter, int width, int height);

    void Dispose();

    /// None stops following.
    void SetPlayerTransform(SceneObject? followed);

    void SetMoveVectorToNowCampos();
    void SetMoveVectorForced(Vector3 point);
    void SetZoomOut(float size);
    void SetZoomIn();
}
