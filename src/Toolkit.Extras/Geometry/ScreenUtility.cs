namespace Runtime.Utilities;

/// <summary>Questions about the main camera's view.</summary>
public static class ScreenUtility
{
    /// <summary>True if a world point lies on or beyond the edge of the view. Throws without a main camera.</summary>
    public static bool IsPositionOffScreen(Vector2 position) =>
        Camera.Main!.WorldToViewport(position.WithZ()) is not { X: > 0 and < 1, Y: > 0 and < 1 };
}
