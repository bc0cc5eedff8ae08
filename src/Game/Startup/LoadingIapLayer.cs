namespace Runtime.UI;

/// <summary>
/// Covers the screen while a purchase runs or a video is on its way, and keeps taps and the Escape key from what lies below. Whatever the
/// store does, it goes away by itself in the end.
/// </summary>
public sealed class LoadingIapLayer : Component
{
    private const float AUTO_HIDE_TIMEOUT = 20, DegreesPerSecond = 200;
    /// <summary>Most answers are there sooner, and the screen need not flicker for them.</summary>
    private const float ShadeDelay = .2f;
    private readonly Turning m_spin = new() { DegreesPerSecond = DegreesPerSecond };
    private double m_showTime;
    private BackKeyStop? m_backKeyStop;
    private TimeStop? m_timeStop;

    public bool IsShowing => Owner.ActiveSelf;

    public static LoadingIapLayer Build()
    {
        var layer = new LoadingIapLayer();
        var spinner = Ui.Picture("spinner", 240);
        spinner.Owner.Add(layer.m_spin);
        Ui.Box("Purchase").Off().With(layer, new FadeIn { Delay = ShadeDelay }, Theme.Shade(), spinner);
        return layer;
    }

    /// <param name="stopsTime">The game stands still until it hides, for whatever reason.</param>
    public void Show(bool stopsTime = false)
    {
        if (stopsTime) m_timeStop ??= new();
        m_showTime = Time.UnscaledNow;
        m_spin.Enabled = true;
        Owner.SetActive(true);
    }

    public void Hide() => Owner.SetActive(false);

    protected override void OnEnabled() => m_backKeyStop = new();

    protected override void OnDisabled()
    {
        m_backKeyStop?.Dispose();
        m_timeStop?.Dispose();
        m_timeStop = null;
    }

    protected override void OnFocus(bool hasFocus) => m_spin.Enabled = hasFocus;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow - m_showTime >= AUTO_HIDE_TIMEOUT) Hide();
    }
}
