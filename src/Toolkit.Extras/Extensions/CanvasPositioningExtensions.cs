using Vantle;

namespace Runtime.Extensions;

/// <summary>Converts between world, viewport, screen and canvas positions. Canvas positions count from its centre.</summary>
public static class CanvasPositioningExtensions
{
    public static Vector3 ViewportToCanvasPosition(this Canvas canvas, Vector3 viewportPosition) =>
        ((viewportPosition.XY() - new Vector2(.5f)) * canvas.Rect.Size).WithZ();

    public static Vector3 ScreenToCanvasPosition(this Canvas canvas, Vector3 screenPosition) =>
        canvas.ViewportToCanvasPosition((screenPosition.XY() / Screen.Size).WithZ());

    /// <summary>Zero without a camera.</summary>
    public static Vector3 WorldToCanvasPosition(this Canvas canvas, Vector3 worldPosition, Camera? camera = null) =>
        (camera ?? Camera.Main)?.WorldPointToCanvasPoint(worldPosition, canvas.Rect) ?? Vector3.Zero;

    /// <summary>The point of the world behind an object of the canvas; zero without a camera.</summary>
    public static Vector3 CanvasObjectToWorldPosition(this Transform canvasObject, Canvas canvas, Camera? camera = null)
    {
        if ((camera ?? Camera.Main) is not { } eye) return Vector3.Zero;
        var root = canvas.Root.Rect;
        var share = root.ToLocal(canvasObject.Position).XY() / root.Size + new Vector2(.5f);
        return eye.ViewportToWorld(share.WithZ(eye.NearClip));
    }

    public static Vector2 CanvasObjectToWorldSize(this UiRect canvasObject, Canvas canvas, Camera? camera = null) =>
        (camera ?? Camera.Main) is { } eye ? canvasObject.Size / canvas.Rect.Size * eye.View.Size : Vector2.Zero;
}
