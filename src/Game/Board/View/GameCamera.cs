namespace Runtime.Gameplay.Manager;

/// <summary>
/// Frames the stall in every window, above the banner, as <see cref="StallView"/> says. The rest of the window is background.
/// </summary>
public sealed class GameCamera : OnlyOne<GameCamera>
{
    private const float MinCameraSize = 20;

    // What was asked for last. It outlives the scene, and a camera follows it once it has been told to.
    private static readonly PerRun<Vector2> _cameraPosition = new();
    private static readonly PerRun<float> _cameraOrthographicSize = new(static () => 5);
    private bool _isOverrideCameraPosition;
    private bool _isOverrideCameraOrthographicSize;
    private float _smallestSize;
    private Area levelBound;

    public static GameCamera? Instance => Current;

    public required Camera Camera { get; init; }
    public required SpriteRenderer Background { get; init; }
    /// <summary>Marks the lower end of what is seen.</summary>
    public required Transform Foot { get; init; }

    protected override void OnEnabled()
    {
        ScreenSafeArea.Changed += FitWindow;
        FitWindow();
    }

    protected override void OnDisabled() => ScreenSafeArea.Changed -= FitWindow;

    /// <summary>Shakes the camera briefly.</summary>
    public void Shake() => Transform.TweenPunchPosition(new(0, .45f, 0), .35f, vibrations: 6).OnComplete(FitWindow);

    private void FitWindow()
    {
        var screen = Screen.Size;
        var free = ScreenSafeArea.Free;
        var pixel = 1 / (StallView.Scale * ArtScale.Stall.PixelsPerUnit);
        var aside = (screen.X / 2 - free.Center.X) * pixel;
        var height = StallView.HeightOf(StallView.Top) - (free.Max.Y - screen.Y / 2) * pixel;
        Camera.OrthographicSize = _isOverrideCameraOrthographicSize
            ? MathF.Max(_cameraOrthographicSize.Value, _smallestSize)
            : screen.Y * pixel / 2;
        var position = _isOverrideCameraPosition ? _cameraPosition.Value : new(aside, height);
        Transform.LocalPosition = position.WithZ(Transform.LocalPosition.Z);
        Foot.Position = new(0, StallView.HeightOf(StallView.Foot), 0);

        // The picture has a copy to each side. Only a window too wide for all three stretches them, and only sideways, because boxes
        // and tray stand on the painted counter. Above and below it is the night.
        var viewWidth = screen.X * pixel + MathF.Abs(aside) * 2;
        Background.Transform.LocalScale = new(MathF.Max(1, viewWidth / (3 * Background.NaturalSize.X)), 1, 1);
    }

    // Ways to frame something else than the stall. What they set holds, also when the window changes.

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

    /// <summary>Remembers the size as asked for, but shows no less than the smallest one.</summary>
    public void SetSizeCam(float size)
    {
        OverrideCameraOrthographicSize(size);
        _smallestSize = MinCameraSize;
        FitWindow();
    }

    public void Zoom(float value) => OverrideCameraOrthographicSize(Camera.OrthographicSize - value);
    public void MoveCamera(Vector3 direction) => OverrideCameraPosition((Transform.Position + direction).XY());

    public void OverrideCameraPosition(Vector2 position)
    {
        _cameraPosition.Value = position;
        _isOverrideCameraPosition = true;
        FitWindow();
    }

    public void OverrideCameraOrthographicSize(float size)
    {
        _cameraOrthographicSize.Value = size;
        _isOverrideCameraOrthographicSize = true;
        _smallestSize = 0;
        FitWindow();
    }
}
