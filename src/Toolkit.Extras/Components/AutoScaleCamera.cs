namespace Runtime.Utilities;

/// <summary>Zooms the camera on its object out as the screen gets narrower than 9 : 16.</summary>
public sealed class AutoScaleCamera : Component
{
    private const float MIN_ASPECT_RATIO = .5625f;
    private const float MAX_ASPECT_RATIO = .36106196f;

    public float minSize = 22, maxSize = 35;

    private Camera m_mainCamera = null!;

    protected override void OnCreated() => m_mainCamera = Get<Camera>()!;

    protected override void OnFrame() => m_mainCamera.OrthographicSize =
        Quendle.Math.RemapClamped(MIN_ASPECT_RATIO, MAX_ASPECT_RATIO, minSize, maxSize, Screen.Size.X / Screen.Size.Y);
}
