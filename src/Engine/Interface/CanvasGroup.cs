namespace Engine;

/// <summary>Fades, disables or lets taps through for a whole subtree.</summary>
public sealed class CanvasGroup : Component, IFaded
{
    public float Alpha { get; set; } = 1;
    public bool Interactable { get; set; } = true;
    /// <summary>
    /// False lets no control of the subtree react either. It is for whoever holds taps back for a moment, and leaves
    /// <see cref="Interactable"/> to the subtree's owner.
    /// </summary>
    [field: NotCopied] public bool TakesTaps { get; set; } = true;
    /// <summary>False lets taps pass through the whole subtree.</summary>
    public bool BlocksPointer { get; set; } = true;
    /// <summary>
    /// True keeps the subtree out of sight in a window for the frame in which it appears. Other threads make its pictures meanwhile, so
    /// that it does not appear in pieces.
    /// </summary>
    public bool GetsReadyFirst { get; set; }

    private int _appeared;

    internal bool LetsReact => !Enabled || (Interactable && TakesTaps);

    internal bool IsGettingReady => GetsReadyFirst && Rasters.MakesInBackground && _appeared == Time.FrameNumber;

    protected internal override void OnEnabled() => _appeared = Time.FrameNumber;
}
