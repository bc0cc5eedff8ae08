namespace Runtime.UI;

/// <summary>Covers the screen while a purchase runs. Whatever the store does, it goes away by itself in the end.</summary>
public sealed class LoadingIapLayer : Component
{
    private const float AUTO_HIDE_TIMEOUT = 20, DegreesPerSecond = 200;
    private readonly Turning m_spin = new() { DegreesPerSecond = DegreesPerSecond };
    private double m_showTime;

    public bool IsShowing => Owner.ActiveSelf;

    public static LoadingIapLayer Build()
    {
        var layer = new LoadingIapLayer();
        var spinner = Ui.Picture("spinner", 240);
        spinner.Owner.Add(layer.m_spin);
        Ui.Box("Purchase").Off().With(layer, Theme.Shade(), spinner);
        return layer;
    }

    public void Show()
    {
        m_showTime = Time.UnscaledNow;
        m_spin.Enabled = true;
        Owner.SetActive(true);
    }

    public void Hide() => Owner.SetActive(false);

    protected override void OnFocus(bool hasFocus) => m_spin.Enabled = hasFocus;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow - m_showTime >= AUTO_HIDE_TIMEOUT) Hide();
    }
}
