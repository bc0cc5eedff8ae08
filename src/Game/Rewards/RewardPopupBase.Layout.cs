namespace LiveOps.UI;

public abstract partial class RewardPopupBase
{
    /// <summary>In popups without a chest the arcs are flatter and further apart, and stand in the middle of the screen.</summary>
    private const float LoneRadius = 680, LoneArcY = 130 - LoneRadius;

    private static readonly ParticleStyle s_stars = Effects.Sparks with
    {
        Duration = .2f,
        Spread = 360,
        Speed = (700, 1900),
        Life = (.7f, 1.3f),
        Size = (.7f, 1.3f),
    };

    private static readonly ParticleStyle s_glitter = Effects.Sparks with
    {
        Loops = true,
        Bursts = [],
        Rate = 9,
        Box = new(940, 1000),
        Speed = (0, 30),
        Life = (1, 1.8f),
        Size = (.7f, 1.4f),
    };

    private readonly List<RewardViewWithFX> m_rewardViews = [RewardViewWithFX.Build().Off()];

    /// <summary>How much higher a second arc has to stand, so that its rewards do not lie on the chest's lid.</summary>
    private float m_crowdLift;
    private float m_arcY;

    /// <summary>How much larger rewards are drawn for the room that they have.</summary>
    private float m_roomZoom = 1;

    protected UICircleArranger m_rwViewsAlignment { get; } = new()
    {
        maxDegreeBetween = 39,
        maxDegree = 104,
        radiusStep = 240,
        autoWhenStart = false,
    };

    protected Label m_txtTapToOpen { get; } = Hint();
    protected Image m_imgBg { get; } = Theme.NightShade();
    /// <summary>What lights up behind the rewards when they come out.</summary>
    private SceneObject m_rewardOpenFx { get; } = Ui.Box("Light").Off();

    /// <summary>The line at the foot of a reward popup that tells what a tap does.</summary>
    internal static Label Hint() =>
        Ui.Text("", 50).Named("Hint").Width(940).At(0, -830).Localize(LocalizationCommon.Tap_to_continue);

    /// <summary>Rays, fireworks and stars about a point this high above the middle of the screen.</summary>
    internal static UiPart[] Feast(float y) =>
    [
        Theme.NightRays().At(0, y),
        Theme.Lanterns().Top(),
        Theme.Fireworks(1000, 120).At(0, 520),
        Ui.Particles(s_glitter).At(0, y + 60),
        Ui.Particles(s_stars).At(0, y),
    ];

    /// <summary>Builds the popup's object. A tap anywhere on it is its back button.</summary>
    /// <param name="lightY">The middle of the rays.</param>
    /// <param name="arcY">The middle of the arc; the rewards stand 500 above it.</param>
    /// <param name="behind">Stands behind the rewards.</param>
    /// <param name="inFront">Title, hint and buttons.</param>
    protected SceneObject Lay(float lightY, float arcY, SceneObject? behind, params ReadOnlySpan<UiPart> inFront)
    {
        btnBack = Theme.TapAnywhere();
        m_arcY = arcY;
        m_crowdLift = behind == null ? 0 : 100;
        return Ui.Box(GetType().Name).With([
            this,
            btnBack,
            new Image { Visible = false },
            m_imgBg,
            m_rewardOpenFx.With([new FadeIn(), .. Feast(lightY)]),
            behind,
            Ui.Box("Rewards", 1, 1).At(0, arcY).With([m_rwViewsAlignment, m_rewardViews[0]]),
            .. inFront,
        ]);
    }

    /// <summary>Builds the object of a popup without a chest.</summary>
    protected SceneObject LayAlone(params ReadOnlySpan<UiPart> inFront)
    {
        m_rwViewsAlignment.radius = LoneRadius;
        m_rwViewsAlignment.radiusStep = 300;
        m_rwViewsAlignment.maxDegree = 76;
        m_rwViewsAlignment.maxDegreeBetween = 30;
        m_roomZoom = 1.1f;
        return Lay(lightY: 60, LoneArcY, behind: null, inFront);
    }

    private float ZoomFor(int rewards) => m_roomZoom * rewards switch
    {
        1 => 1.3f,
        2 or 3 => 1,
        4 => .88f,
        _ => .74f,
    };

    internal static Image Title() => Theme.Ribbon("", 860).At(0, 715).Localize(LocalizationCommon.Congratulation);
}
