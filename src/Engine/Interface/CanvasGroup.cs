namespace Engine;

/// <summary>Fades, disables or lets taps through for a whole subtree.</summary>
public sealed class CanvasGroup : Component, IFaded
{
    public float Alpha { get; set; } = 1;
    public bool Interactable { get; set; } = true;
    /// <summary>False lets taps pass through the whole subtree.</summary>
    public bool BlocksPointer { get; set; } = true;
    /// <summary>
    /// True keeps the subtree out of sight in a window for the frame in which it appears. Other threads make its pictures meanwhile, so
    /// that it does not appear in pieces.
    /// </summary>
    public bool GetsReadyFirst { get; set; }

    private int _appeared;

    internal bool IsGettingReady => GetsReadyFirst && Rasters.MakesInBackground && _appeared == Time.FrameNumber;

    protected internal override void OnEnabled() => _appeared = Time.FrameNumber;
}
