namespace Runtime.Gameplay;

/// <summary>One look of particles on the board, and what it lies over. Its lengths are pixels of the stall.</summary>
public sealed record BoardEffect(ParticleStyle Style, int Order, string Layer = "UI");

/// <summary>Plays puffs, sparks and steam. They belong to no piece of the board, and so outlive the one that caused them.</summary>
public sealed partial class BoardEffects : Component
{
    private static readonly PerRun<BoardEffects?> s_instance = new();
    private readonly List<Shown> _shown = [];

    /// <summary>Ice cracks, by the hits that are left after it: the last hit throws the most.</summary>
    public static readonly BoardEffect[] IceShards =
    [
        Debris(["ice-shard-1", "ice-shard-2", "ice-shard-3"], 16, new(70, 80)),
        Debris(["ice-shard-2"], 8, new(70, 30)),
        Debris(["ice-shard-3"], 6, new(70, 30)),
    ];

    public static readonly BoardEffect FoilPieces = Debris(["foil-piece-1", "foil-piece-2", "foil-piece-3"], 10, new(50, 70));
    public static readonly BoardEffect ChainLinks = Debris(["chain-link"], 6, new(80, 50));
    public static readonly BoardEffect GlassShards = Debris(["ice-shard-1", "ice-shard-2", "ice-shard-3", "spark"], 30, new(280, 150));

    /// <summary>Dust from under a corner of a drawer that has fallen.</summary>
    public static readonly BoardEffect Thud = new(new()
    {
        Art = ["dust"],
        Bursts = [(0, 6)],
        Life = (.25f, .45f),
        Speed = (120, 360),
        Drag = 6,
        Size = (.4f, .8f),
        Box = new(60, 10),
        SizeOverLife = Curve.Smooth((0, 1), (1, 0)),
    }, OverGrills, Constant.SORTING_LAYER_SHELVES);

    /// <summary>An emptied grill of a column goes up in a puff.</summary>
    public static readonly BoardEffect Vanish = new(new()
    {
        Art = ["smoke-1", "smoke-2", "dust"],
        Bursts = [(0, 22)],
        Life = (.3f, .55f),
        Speed = (60, 300),
        Drag = 4,
        Size = (.7f, 1.2f),
        Box = new(220, 100),
        Spin = (-90, 90),
        SizeOverLife = Curve.Smooth((0, .8f), (.2f, 1), (1, 0)),
    }, OverGrills, Constant.SORTING_LAYER_SHELVES);

    /// <summary>A reusable particle system, and the object that it follows.</summary>
    private sealed class Shown(Particles particles)
    {
        public readonly Particles Particles = particles;
        public Transform? Leader;
    }

    protected override void OnCreated() => s_instance.Value = this;

    /// <summary>Plays an effect once at a point of the world.</summary>
    public static void Play(BoardEffect effect, Vector3 place) => Start(effect, place);

    /// <summary>Plays an effect once while it follows a thing, or until that goes.</summary>
    public static void Follow(BoardEffect effect, Transform leader)
    {
        if (Start(effect, leader.Position) is { } shown) shown.Leader = leader;
    }

    private static Shown? Start(BoardEffect effect, Vector3 place)
    {
        if (!s_instance.Value.IsAlive()) return null;
        var shown = s_instance.Value.FindIdle();
        var particles = shown.Particles;
        particles.SortingLayer = effect.Layer;
        particles.SortingOrder = effect.Order;
        particles.Cloud.Style = effect.Style;
        particles.Transform.Position = place;
        shown.Leader = null;
        particles.Play();
        return shown;
    }

    private Shown FindIdle()
    {
        foreach (var shown in _shown)
            if (!shown.Particles.Cloud.IsPlaying) return shown;
        var made = new Shown(new() { StaysBehind = true, PlaysWhenShown = false });
        Owner.Add(new SceneObject("Effect") { made.Particles }.At(Vector3.Zero, 100 / ArtScale.Stall.PixelsPerUnit));
        _shown.Add(made);
        return made;
    }

    protected override void OnFrame()
    {
        foreach (var shown in _shown)
        {
            if (shown.Leader is not { } leader) continue;
            if (leader.Owner.ActiveInHierarchy && shown.Particles.Cloud.IsPlaying) shown.Particles.Transform.Position = leader.Position;
            else
            {
                shown.Particles.Stop();
                shown.Leader = null;
            }
        }
    }

    // The particles of covers, locks and falling grills.

    /// <summary>Pieces that jump out of a box of this size, tumble and fall.</summary>
    private static BoardEffect Debris(string[] art, int count, Vector2 box) => new(new()
    {
        Art = art,
        Bursts = [(0, count)],
        Life = (.5f, .85f),
        Speed = (250, 620),
        Direction = 90,
        Spread = 200,
        Pull = new(0, -1900),
        Size = (.4f, .8f),
        Angle = (-180, 180),
        Spin = (-420, 420),
        Box = box,
        AlphaOverLife = Curve.Lines((0, 1), (.7f, 1), (1, 0)),
    }, OverLids);
}
