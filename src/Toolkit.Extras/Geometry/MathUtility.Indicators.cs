namespace Runtime.Utilities;

public static partial class MathUtility
{
    /// <summary>The screen point of a position; mirrored through the screen's centre when it lies behind the camera.</summary>
    public static Vector3 CalculateScreenPosition(Vector3 position, Camera camera)
    {
        var point = camera.WorldToScreen(position);
        return point.Z < 0 ? new(Screen.Size - point.XY(), point.Z) : point;
    }

    /// <summary>True if a point, measured from the screen's centre, lies inside a border and before the camera.</summary>
    public static bool TargetInBoundCheck(Vector3 position, Vector3 screenBorderPosition) =>
        position.Z > 0 && MathF.Abs(position.X) < screenBorderPosition.X && MathF.Abs(position.Y) < screenBorderPosition.Y;

    /// <summary>The canvas point over a world position, with its depth as z. False, and zero, for a canvas without extent.</summary>
    public static bool CalculateLocalRectPoint(Vector3 worldPosition, Camera camera, Canvas canvas, out Vector3 screenPosition)
    {
        var point = CalculateScreenPosition(worldPosition, camera);
        var isValid = TransformUtility.TryScreenToLocal(canvas.Rect, point.XY(), out var local);
        screenPosition = isValid ? local.WithZ(point.Z) : Vector3.Zero;
        return isValid;
    }

    /// <summary>The canvas point on the screen's inner border that lies toward an object; zero without a camera or a canvas.</summary>
    /// <param name="screenOffset">The share of the screen inside the border: 0.9 keeps a tenth away from the edges.</param>
    public static void CalculateOutOfScreenPosition(SceneObject obj, Camera? camera, Canvas? canvas, out Vector3 targetLocation,
        float screenOffset)
    {
        targetLocation = Vector3.Zero;
        if (camera == null || canvas == null) return;
        var way = CalculateScreenPosition(obj.Transform.Position, camera).XY() - ScreenCenter;
        TryPlace(canvas, OnBorder(way, ScreenCenter * screenOffset), out targetLocation);
    }

    /// <summary>
    /// The canvas point over a position, or on the screen's inner border when the position lies outside it. False without a
    /// camera or a canvas.
    /// </summary>
    public static bool CalculateOutOfScreenPosition(Vector3 position, Camera? camera, Canvas? canvas, out Vector3 targetLocation,
        float screenOffset, out bool outOfScreen)
    {
        targetLocation = Vector3.Zero;
        outOfScreen = false;
        if (camera == null || canvas == null) return false;
        var way = CalculateScreenPosition(position, camera) - ScreenCenter.WithZ();
        var border = ScreenCenter * screenOffset;
        outOfScreen = !TargetInBoundCheck(way, border.WithZ());
        return TryPlace(canvas, outOfScreen ? OnBorder(way.XY(), border) : way.XY(), out targetLocation);
    }

    private static Vector2 ScreenCenter => new(Screen.Width / 2, Screen.Height / 2);

    /// <summary>Scales a direction until it touches a border. No direction counts as "to the right".</summary>
    private static Vector2 OnBorder(Vector2 way, Vector2 border)
    {
        if (way == Vector2.Zero) way = Vector2.UnitX;
        var reach = border / Vector2.Abs(way);
        return way * MathF.Min(reach.X, reach.Y);
    }

    private static bool TryPlace(Canvas canvas, Vector2 fromCenter, out Vector3 location)
    {
        var isValid = TransformUtility.TryScreenToLocal(canvas.Rect, ScreenCenter + fromCenter, out var local);
        location = local.WithZ();
        return isValid;
    }
}
