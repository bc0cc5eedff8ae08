namespace Vantle;

/// <summary>Where a camera shows things of the world.</summary>
public static class CameraHelper
{
    /// <summary>Relative to the centre of a rectangle that covers the camera's view.</summary>
    public static Vector3 WorldPointToCanvasPoint(this Camera camera, Vector3 worldPos, UiRect canvasRect) =>
        ((camera.WorldToViewport(worldPos).XY() - new Vector2(.5f)) * canvasRect.Size).WithZ();
}
