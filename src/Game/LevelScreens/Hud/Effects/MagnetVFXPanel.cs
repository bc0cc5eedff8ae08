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
