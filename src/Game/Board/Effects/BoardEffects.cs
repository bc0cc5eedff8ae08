namespace Runtime.Gameplay;

/// <summary>One look of particles on the board, and what it lies over. Its lengths are pixels of the stall.</summary>
public sealed record BoardEffect(ParticleStyle Style, int Order, string Layer = "UI");

/// <summary>Plays puffs, sparks and steam. They belong to no piece of the board, and so outlive the one that caused them.</summary>
public sealed partial class BoardEffects : Component
{
    private static readonly PerRun<BoardEffects?> s_instance = new();
    private readonly List<Shown> _shown = [];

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
}
