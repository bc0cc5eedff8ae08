namespace Runtime.Extensions;

/// <summary>Where things on a canvas are in the world, and the other way round.</summary>
public static class CanvasPositioningExtensions
{
    /// <summary>Relative to the canvas centre.</summary>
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
