namespace Runtime.Gameplay.Manager;

/// <summary>
/// Frames the whole stall in every window, above the banner. The rest of the window is background, and tall windows give the board more
/// height.
/// </summary>
public sealed partial class GameCamera : OnlyOne<GameCamera>
{
    private static readonly Vector2 s_stall = new(22.5f, 40);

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
        var pixel = MathF.Max(s_stall.X / free.Width, s_stall.Y / free.Height);
        var aside = (screen / 2 - free.Center) * pixel;
        Camera.OrthographicSize = _cameraOrthographicSize ?? screen.Y * pixel / 2;
        Transform.LocalPosition = (_cameraPosition ?? aside).WithZ(Transform.LocalPosition.Z);
        Foot.Position = new(0, -free.Height * pixel / 2, 0);

        // The picture has a copy to each side. Only a window too wide for all three stretches them, and only sideways, because boxes
        // and tray stand on the painted counter. Above and below it is the night.
        var viewWidth = screen.X * pixel + MathF.Abs(aside.X) * 2;
        Background.Transform.LocalScale = new(MathF.Max(1, viewWidth / (3 * Background.NaturalSize.X)), 1, 1);
    }
}
