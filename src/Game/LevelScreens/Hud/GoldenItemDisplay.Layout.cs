/*
 * Assembles the golden item counter in code and fills the icon, label and root fields that the
 * rest of the class updates.
 */
using Runtime.UI;

namespace Runtime.Gameplay;

public sealed partial class GoldenItemDisplay
{
    /// <summary>
    /// With a rate of 0 only the burst of 14 at time 0 comes out, when FlyIn calls Play.
    /// </summary>
    private readonly UiParticles _collectParticle = new(Effects.Sparks with { Duration = .2f, Rate = 0, Bursts = [(0, 14)] })
    {
        PlaysWhenShown = false,
    };
    private SceneObject _counter = null!;
    private Image _icon = null!;
    private Label _countText = null!;

    public static GoldenItemDisplay Build()
    {
        var counter = HeadParts.Counter("token-lantern", "0");
        var display = new GoldenItemDisplay
        {
            _counter = counter.Owner.Off(),
            _icon = counter.image!,
            _countText = counter.label,
        };
        Ui.Box("Golden items", 170, HeadParts.CounterHeight)
            .With([display, counter.Fill(), Ui.Box(display._collectParticle, 1, 1).Left(34)]);
        return display;
    }

    /// <summary>
    /// Switches the counter and not the display's own box, so a hidden counter does not disable
    /// this component.
    /// </summary>
    private void Show(bool isShown) => _counter.SetActive(isShown);
}
