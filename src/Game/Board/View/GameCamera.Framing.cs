namespace Runtime.Gameplay.Manager;

/// <summary>Ways to frame something else than the stall. What they set holds, also when the window changes.</summary>
public sealed partial class GameCamera
{
    private const float MinCameraSize = 20;

    private Vector2? _cameraPosition;
    private float? _cameraOrthographicSize;
    private Area levelBound;

    /// <summary>The rectangle that the level must fit into.</summary>
    public required CanvasBounder CanvasObject { get; init; }

    public void UpdateLevelBounds(Area bounds)
    {
        levelBound = bounds;
        FitCamera();
    }

    /// <summary>The level fills the rectangle's width, or its height when it would be too tall.</summary>
    private void FitCamera()
    {
        if (CanvasObject.GetSize() is not { X: > 0, Y: > 0 } room) return;
        SetSizeCam(Camera.OrthographicSize * MathF.Max(levelBound.Width / room.X, levelBound.Height / room.Y));
    }

    public void SetSizeCam(float size) => OverrideCameraOrthographicSize(MathF.Max(size, MinCameraSize));
    public void Zoom(float value) => OverrideCameraOrthographicSize(Camera.OrthographicSize - value);
    public void MoveCamera(Vector3 direction) => OverrideCameraPosition((Transform.Position + direction).XY());

    public void OverrideCameraPosition(Vector2 position)
    {
        _cameraPosition = position;
        FitWindow();
    }

    public void OverrideCameraOrthographicSize(float size)
    {
        _cameraOrthographicSize = size;
        FitWindow();
    }
}
