/*
 * Defines looks of particles as shared, ready-made values; nothing here plays them. Code elsewhere
 * passes one to Play or Follow, which take an idle particle system from a pool, copy layer, order
 * and style onto it and start it at a place. An effect that names no layer lands in "UI", where
 * BehindItems and OverLids apply; those that pass the shelves' layer use BehindLids or OverGrills.
 * An order has meaning only within its layer, so change the two together. Each look ends its
 * particles at size zero or at alpha zero, so that none vanishes abruptly at the end of its life.
 */
namespace Runtime.Gameplay;

public sealed partial class BoardEffects
{
    // In the upper layer items fly at order 35 and rest at 30, lids lie at 100.
    private const int BehindItems = 10, OverLids = 150;
    // Within the shelves' own layer.
    private const int BehindLids = 35, OverGrills = 45;
    /// <summary>
    /// These must stay above the effects that use them: static fields are initialised in the order
    /// of the text, so an effect placed higher would take null for its curve. Between the parts of
    /// a partial class that order is not defined, which is why an effect in another part should
    /// build its own curve, as Thud does, rather than borrow one of these. The first falls from 1
    /// at birth to 0 at death; the second has a single key of 1. They are paired where a particle
    /// should shrink away without fading, as in Trail and Landing.
    /// </summary>
    private static readonly Curve s_shrinking = Curve.Smooth((0, 1), (1, 0)), s_solid = new(new CurveKey(0, 1));

    /// <summary>Sparks that a flying item leaves behind.</summary>
    public static readonly BoardEffect Trail = new(new()
    {
        Art = ["spark", "ember"],
        Duration = .45f,
        Rate = 45,
        Life = (.2f, .4f),
        Speed = (0, 40),
        Box = new(24, 24),
        Size = (.35f, .7f),
        Spin = (-180, 180),
        SizeOverLife = s_shrinking,
        AlphaOverLife = s_solid,
    }, BehindItems);

    /// <summary>An item comes down on a dish.</summary>
    public static readonly BoardEffect Landing = new(new()
    {
        Art = ["dust"],
        Bursts = [(0, 10)],
        Life = (.22f, .4f),
        Speed = (260, 420),
        Drag = 7,
        Size = (.25f, .55f),
        SizeOverLife = s_shrinking,
        AlphaOverLife = s_solid,
    }, BehindItems);

    /// <summary>A ring of light that opens around a dish.</summary>
    public static readonly BoardEffect Ring = new(new()
    {
        Art = ["ring"],
        Bursts = [(0, 1)],
        Life = .3f,
        Size = .62f,
        SizeOverLife = Curve.Smooth((0, .4f), (1, 1)),
        AlphaOverLife = Curve.Lines((0, 1), (1, 0)),
    }, BehindItems);

    /// <summary>Dust from under a lid that falls on a box.</summary>
    public static readonly BoardEffect LidDust = new(new()
    {
        Art = ["dust"],
        Bursts = [(0, 18)],
        Life = (.25f, .5f),
        Speed = (300, 800),
        Drag = 6,
        Size = (.3f, .8f),
        Box = new(200, 20),
        SizeOverLife = s_shrinking,
        AlphaOverLife = s_solid,
    }, BehindItems);

    /// <summary>Sparkles over a full box.</summary>
    public static readonly BoardEffect Sparkle = new(new()
    {
        Art = ["star-particle", "spark", "spark"],
        Bursts = [(0, 9), (.12f, 5)],
        Life = (.45f, .8f),
        Speed = (350, 900),
        Drag = 4,
        Direction = 90,
        Spread = 250,
        Size = (.4f, .9f),
        Spin = (-200, 200),
        Pull = new(0, -500),
        Box = new(160, 60),
        SizeOverLife = Curve.Smooth((0, 0), (.2f, 1), (1, 0)),
        AlphaOverLife = s_solid,
    }, OverLids);

    /// <summary>Gold twinkles at the edge behind which it travels.</summary>
    public static readonly BoardEffect Glint = new(new()
    {
        Art = ["spark"],
        Bursts = [(0, 1), (.08f, 2)],
        Life = (.5f, .8f),
        Speed = (0, 50),
        Size = (1, 2),
        Spin = (-90, 90),
        Box = new(30, 120),
        SizeOverLife = Curve.Smooth((0, 0), (.35f, 1), (1, 0)),
        AlphaOverLife = s_solid,
    }, BehindItems);

    /// <summary>A puff where a box disappears.</summary>
    public static readonly BoardEffect Farewell = new(new()
    {
        Art = ["spark"],
        Bursts = [(0, 7)],
        Life = (.2f, .45f),
        Speed = (150, 420),
        Drag = 5,
        Size = (.4f, .9f),
        Spin = (-200, 200),
        SizeOverLife = s_shrinking,
        AlphaOverLife = s_solid,
    }, OverLids);

    /// <summary>Food turns into other food.</summary>
    public static readonly BoardEffect Magic = new(new()
    {
        Art = ["spark", "star-particle", "dust"],
        Bursts = [(0, 12)],
        Life = (.35f, .7f),
        Speed = (200, 620),
        Drag = 5,
        Size = (.35f, .8f),
        Spin = (-200, 200),
        Colors = ["#FF9AD8", "#FFF29A", "#B8F26A", "#8FE4FF", "#A98BFF"],
        SizeOverLife = s_shrinking,
        AlphaOverLife = s_solid,
    }, OverLids);

    /// <summary>Steam over hot food.</summary>
    public static readonly BoardEffect Steam = new(new()
    {
        Art = ["steam"],
        Bursts = [(0, 1), (.3f, 1)],
        Life = (1, 1.4f),
        Speed = (40, 60),
        Spread = 20,
        Size = (.4f, .55f),
        Box = new(30, 0),
        Sway = 6,
        SizeOverLife = Curve.Lines((0, .6f), (1, 1.2f)),
        AlphaOverLife = Curve.Smooth((0, 0), (.25f, .8f), (1, 0)),
    }, OverGrills, Constant.SORTING_LAYER_SHELVES);

    /// <summary>Coals spit when food comes on them or leaves.</summary>
    public static readonly BoardEffect Embers = new(new()
    {
        Art = ["ember"],
        Bursts = [(0, 6)],
        Life = (.4f, .8f),
        Speed = (120, 330),
        Spread = 70,
        Pull = new(0, -300),
        Size = (.25f, .6f),
        Box = new(50, 10),
        SizeOverLife = s_shrinking,
        AlphaOverLife = s_solid,
    }, OverGrills, Constant.SORTING_LAYER_SHELVES);

    /// <summary>A coal cracks.</summary>
    public static readonly BoardEffect Spark = new(new()
    {
        Art = ["ember"],
        Bursts = [(0, 1), (.15f, 1)],
        Life = (1.2f, 2),
        Speed = (50, 110),
        Spread = 40,
        Pull = new(0, 20),
        Size = (.2f, .42f),
        Box = new(230, 10),
        Sway = 16,
        SizeOverLife = Curve.Smooth((0, .3f), (.15f, 1), (1, .3f)),
        AlphaOverLife = Curve.Smooth((0, 0), (.1f, 1), (.6f, .9f), (1, 0)),
    }, OverGrills, Constant.SORTING_LAYER_SHELVES);

    /// <summary>A fire blazes up.</summary>
    public static readonly BoardEffect Flames = new(new()
    {
        Art = ["flame-1", "flame-2", "flame-3", "ember"],
        Duration = .8f,
        Rate = 34,
        Bursts = [(0, 9)],
        Life = (.35f, .7f),
        Speed = (120, 380),
        Spread = 30,
        Size = (.6f, 1.2f),
        Box = new(210, 10),
        SizeOverLife = Curve.Smooth((0, .2f), (.25f, 1), (1, 0)),
        AlphaOverLife = s_solid,
    }, BehindLids, Constant.SORTING_LAYER_SHELVES);

    /// <summary>A fire goes out.</summary>
    public static readonly BoardEffect Smoke = new(new()
    {
        Art = ["smoke-1", "smoke-2"],
        Duration = .6f,
        Rate = 14,
        Bursts = [(0, 5)],
        Life = (.6f, 1),
        Speed = (70, 200),
        Spread = 50,
        Size = (.45f, .8f),
        Box = new(210, 50),
        Angle = (-30, 30),
        Spin = (-40, 40),
        SizeOverLife = Curve.Smooth((0, .3f), (.3f, 1), (1, .2f)),
        AlphaOverLife = Curve.Lines((0, .95f), (.6f, .85f), (1, 0)),
    }, BehindLids, Constant.SORTING_LAYER_SHELVES);
}
