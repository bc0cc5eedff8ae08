/*
 * Holds ready-made settings for particle effects, built as data only: nothing here starts or draws
 * a particle. The styles in fields are built once and shared by their users, while Glitter builds
 * a new one per call from Embers, keeping its looping, life, sway and curves. ConfettiRain
 * likewise copies Confetti, so Confetti must stay declared above it, because static fields are
 * initialized in textual order. A change to a copied style also reaches its copy, except where the
 * copy sets its own value: ConfettiRain empties the bursts and emits by rate instead, but keeps
 * the art, spin, flutter and colours.
 */
namespace Toolkit;

/// <summary>The game's particle styles, for the world and for canvases: <c>new UiParticles(Effects.Confetti)</c>.</summary>
public static class Effects
{
    /// <summary>Float up from a bed of coals.</summary>
    public static readonly ParticleStyle Embers = new()
    {
        Art = ["ember"],
        Loops = true,
        Prewarmed = true,
        Rate = 9,
        Box = new(250, 20),
        Life = (1, 2.2f),
        Speed = (40, 120),
        Spread = 30,
        Size = (.18f, .5f),
        Sway = 18,
        Pull = new(0, 30),
        SizeOverLife = Curve.Smooth((0, .3f), (.15f, 1), (1, .4f)),
        AlphaOverLife = Curve.Smooth((0, 0), (.1f, 1), (.6f, .9f), (1, 0)),
    };

    /// <summary>Glimmers here and there over a field of this size.</summary>
    public static ParticleStyle Glitter(float width, float height) => Embers with
    {
        Art = ["spark", "star-particle"],
        Box = new(width, height),
        Rate = 7,
        Speed = (10, 50),
    };

    /// <summary>Above hot food.</summary>
    public static readonly ParticleStyle Steam = new()
    {
        Art = ["steam"],
        Loops = true,
        Prewarmed = true,
        Rate = .9f,
        Life = (1.6f, 2.2f),
        Speed = (25, 40),
        Spread = 10,
        Size = (.45f, .6f),
        Sway = 5,
        SizeOverLife = Curve.Lines((0, .7f), (1, 1.15f)),
        AlphaOverLife = Curve.Smooth((0, 0), (.3f, .7f), (1, 0)),
    };

    /// <summary>A cannon of paper; give each one its direction.</summary>
    public static readonly ParticleStyle Confetti = new()
    {
        Art = ["confetti-strip", "confetti-strip", "confetti-curl", "confetti-dot"],
        Bursts = [(0, 60), (.25f, 30)],
        Life = (2.4f, 4),
        Speed = (900, 4300),
        Spread = 36,
        Size = (1.2f, 2.3f),
        Angle = (0, 360),
        Spin = (-240, 240),
        Flutter = (.6f, 1.8f),
        Sway = 40,
        Pull = new(0, -900),
        Drag = 1.9f,
        AlphaOverLife = Curve.Lines((0, 1), (.85f, 1), (1, 0)),
        Colors = ["#FF5A6E", "#FFC81E", "#6CCB4A", "#4CBCF8", "#A98BFF", "#FF9AD8"],
    };

    /// <summary>Paper that keeps coming down over a whole screen.</summary>
    public static readonly ParticleStyle ConfettiRain = Confetti with
    {
        Bursts = [],
        Loops = true,
        Rate = 13,
        Life = (6, 8),
        Speed = (60, 160),
        Direction = -90,
        Spread = 40,
        Box = new(1500, 20),
        Pull = new(0, -330),
        Drag = 1.8f,
        Size = (1, 1.7f),
    };

    /// <summary>Where something vanishes or appears, together with <see cref="Dust"/>.</summary>
    public static readonly ParticleStyle Puff = new()
    {
        Art = ["smoke-1", "smoke-2"],
        Bursts = [(0, 14)],
        Life = (.4f, .8f),
        Speed = (500, 1900),
        Drag = 7,
        Size = (1.5f, 2.7f),
        Angle = (-30, 30),
        Spin = (-60, 60),
        Pull = new(0, 400),
        Box = new(260, 200),
        SizeOverLife = Curve.Smooth((0, .4f), (.2f, 1), (1, .1f)),
        AlphaOverLife = new(new CurveKey(0, 1)),
    };

    /// <summary>
    /// Fires its single burst at .04, slightly after the burst of Puff at 0, so when both start
    /// together the smoke leads and the dust follows. With lives of .3 to .7, the dust is gone
    /// between .34 and .74, before the longest-lived smoke at .8. It starts faster than Puff and
    /// has less drag, 5 against 7, so it carries beyond the smoke. Alpha has one key at 1 and does
    /// not fade; the particles vanish because their size falls to 0. Keep that last size key at 0,
    /// or they would disappear abruptly while still visible.
    /// </summary>
    public static readonly ParticleStyle Dust = new()
    {
        Art = ["dust"],
        Bursts = [(.04f, 22)],
        Life = (.3f, .7f),
        Speed = (900, 2600),
        Drag = 5,
        Size = (.3f, .9f),
        SizeOverLife = Curve.Smooth((0, 1), (1, 0)),
        AlphaOverLife = new(new CurveKey(0, 1)),
    };

    /// <summary>Thrown up by something that pays out.</summary>
    public static readonly ParticleStyle Coins = new()
    {
        Art = ["icon-coin"],
        Bursts = [(0, 14), (.12f, 7), (.24f, 7), (.36f, 5)],
        Life = (1.1f, 1.5f),
        Speed = (900, 1700),
        Spread = 62,
        Size = (.6f, .95f),
        Angle = (-30, 30),
        Spin = (-200, 200),
        Flutter = (.8f, 1.6f),
        Pull = new(0, -2600),
        Box = new(200, 20),
        SizeOverLife = Curve.Smooth((0, .4f), (.12f, 1), (1, 1)),
        AlphaOverLife = Curve.Lines((0, 1), (.85f, 1), (1, 0)),
    };

    /// <summary>Glitter for a reward.</summary>
    public static readonly ParticleStyle Sparks = new()
    {
        Art = ["spark", "star-particle"],
        Duration = .8f,
        Rate = 25,
        Bursts = [(0, 16), (.2f, 8)],
        Life = (.4f, .9f),
        Speed = (200, 1100),
        Drag = 2.5f,
        Spread = 150,
        Size = (.4f, 1.1f),
        Spin = (-180, 180),
        SizeOverLife = Curve.Smooth((0, 0), (.25f, 1), (1, 0)),
        AlphaOverLife = new(new CurveKey(0, 1)),
    };
}
