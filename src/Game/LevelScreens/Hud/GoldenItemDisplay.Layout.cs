namespace Runtime.Gameplay;

public sealed partial class GoldenItemDisplay
{
    private const float Width = 190, Height = 76;

    private readonly UiParticles _collectParticle = new(Effects.Sparks with { Duration = .2f, Rate = 0, Bursts = [(0, 14)] })
    {
        PlaysWhenShown = false,
    };
    private SceneObject _counter = null!, _neighbour = null!;
    private Image _icon = null!;
    private Label _countText = null!;

    /// <param name="neighbour">Has the counter's place while that is hidden, and moves under it otherwise.</param>
    public static GoldenItemDisplay Build(SceneObject neighbour)
    {
        var counter = Theme.Counter("token-lantern", "0", Width);
        var display = new GoldenItemDisplay
        {
            _counter = counter.Owner.Off(),
            _neighbour = neighbour,
            _icon = counter.image!.Scale(1.15f),
            _countText = counter.label,
        };
        Ui.Box("Golden items", Width, Height).With([display, counter, Ui.Box(display._collectParticle, 1, 1).Left(34)]);
        return display;
    }

    private void Show(bool isShown)
    {
        _counter.SetActive(isShown);
        _neighbour.Transform.LocalScale = new(isShown ? .66f : 1);
        _neighbour.Top(isShown ? 90 : 24);
    }
}
