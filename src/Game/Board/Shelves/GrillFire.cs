/*
 * Fades the coals through alpha alone: Burn sets heat and target to full at once, GoOut lowers
 * only the target, and each frame moves the heat down towards it.
 */
namespace Runtime.Gameplay;

/// <summary>Coals under a grill: they flicker, light up what lies around, and go out when the grill is empty.</summary>
public sealed class GrillFire : Component
{
    private const float GlowAlpha = .55f, DyingTime = .6f;
    private static readonly RandomSource s_chance = new(3);
    private float _heat, _wanted, _phase;

    public required SpriteRenderer[] Embers { get; init; }
    public required SpriteRenderer Glow { get; init; }

    /// <summary>
    /// A random shift in time keeps grills from flickering in step.
    /// </summary>
    protected override void OnEnabled() => _phase = s_chance.Range(0, MathF.Tau);

    public void Burn() => _wanted = _heat = 1;
    public void GoOut() => _wanted = 0;

    protected override void OnFrame()
    {
        // Cooling from 1 to 0 takes .6 seconds; Max stops it at the target.
        if (_heat > _wanted) _heat = MathF.Max(_wanted, _heat - Time.Delta / DyingTime);
        var now = Time.Now + _phase;
        // Stays between .84 and 1, so alpha never exceeds the heat.
        var flicker = .92f + .05f * MathF.Sin(now * 7.3f) + .03f * MathF.Sin(now * 17.9f);
        foreach (var embers in Embers) embers.Color = embers.Color.WithAlpha(_heat * flicker);
        Glow.Color = Glow.Color.WithAlpha(_heat * flicker * GlowAlpha);
    }
}
