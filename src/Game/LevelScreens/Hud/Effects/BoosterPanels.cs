namespace Runtime.UI;

/// <summary>A magnet that hums over the board, then rises towards the boxes and draws the food after it.</summary>
public sealed class MagnetVFXPanel : BoosterVFXPanel
{
    /// <summary>Seconds from its start until the first item is pulled.</summary>
    private const float Pull = 1.25f;

    private static readonly ParticleStyle s_field = new()
    {
        Art = ["ring"],
        Duration = Pull,
        Rate = 5,
        Life = .6f,
        Size = 4,
        Colors = ["#8FE4FF"],
        SizeOverLife = Curve.Lines((0, 1), (1, .25f)),
        AlphaOverLife = Curve.Smooth((0, 0), (.4f, .9f), (1, 0)),
    };

    private static readonly AnimationClip s_clip = new AnimationClip("pull")
        .Y((0, 0), (Pull - .3f, 0), (Pull - .2f, -40), (Pull + .1f, 380))
        .Scale((0, 1), (Pull - .2f, 1.08f), (Pull + .1f, .6f))
        .On("Magnet").Angle((.2f, 0), (.35f, 12), (.5f, -12), (.62f, 14), (.74f, -14), (.84f, 16), (.94f, -16), (Pull, 200));

    public static SceneObject Template() =>
        Build(new MagnetVFXPanel(), s_clip, stay: 1.3f, Theme.Rays(1000), Burst(s_field), Ui.Picture("icon-magnet", 380).Named("Magnet"));
}

/// <summary>Arrows that spin in the middle of the board while the food whirls into them, and go up in a puff.</summary>
public sealed class ShuffleVFXPanel : BoosterVFXPanel
{
    // Seconds from its start.
    private const float WhirlBegins = .4f, WhirlEnds = 1.4f;

    private static readonly AnimationClip s_clip = new AnimationClip("stir")
        .On("Arrows")
        .Angle((0, 0), (WhirlBegins, 25), (WhirlEnds + .3f, -900))
        .Scale((0, 1), (WhirlBegins, 1), (WhirlEnds - .1f, .7f), (WhirlEnds, 1.2f), (WhirlEnds + .15f, 0));

    private SceneObject _poofVFX = null!;

    public static SceneObject Template()
    {
        var poof = Ui.Box("Poof", 1, 1).With([Burst(Effects.Puff), Burst(Effects.Sparks)]).Off();
        var arrows = Ui.Picture("icon-shuffle", 340).Named("Arrows");
        return Build(new ShuffleVFXPanel { _poofVFX = poof }, s_clip, stay: 1.3f, Theme.Rays(1000), poof, arrows);
    }

    protected override void OnCreated() => ShowAt(WhirlEnds - .05f, _poofVFX);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _poofVFX.SetActive(false);
    }
}
