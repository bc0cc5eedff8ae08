namespace LiveOps.UI;

public sealed partial class TweenFXManager
{
    private const float Darkness = .7f;

    private readonly CurrencyView _coinView;
    private readonly LiveView _liveView;
    private readonly UiRect _playButton;
    private readonly UiParticles _glitter = new(Effects.Sparks with { Duration = .1f, Speed = (100, 460), Spread = 360, Size = (.25f, .6f) }) { PlaysWhenShown = false };

    /// <summary>Lies behind the header, whose counters stay bright.</summary>
    public Image m_imgDarkBackground { get; } = Ui.Box(new Image { Color = PanelRoot.DimmerColor, CatchesPointer = false }).Fill().Off();

    public TweenFXManager(CurrencyView coinView, LiveView liveView, UiRect playButton)
    {
        (_coinView, _liveView, _playButton) = (coinView, liveView, playButton);
        Ui.Box("Flights", 1, 1).With([this, Ui.Box(_glitter, 1, 1)]);
    }
}
