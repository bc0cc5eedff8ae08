namespace Runtime.Gameplay;

/// <summary>Coals under a grill: they flicker, light up what lies around, spit now and then, and go out when the grill is empty.</summary>
public sealed class GrillFire : Component
{
    private const float CoolingTime = .6f;
    private static readonly RandomSource s_chance = new(3);
    private float _heat, _wanted, _phase, _nextSpark;

    public required SpriteRenderer[] Embers { get; init; }
    public required SpriteRenderer Glow { get; init; }

    protected override void OnEnabled()
    {
        _phase = s_chance.Range(0, MathF.Tau);
        WaitForSpark();
    }

    public void Burn() => _wanted = _heat = MathF.Max(1, _heat);
    public void GoOut() => _wanted = 0;

    /// <summary>Blazes up for a moment, if it burns.</summary>
    public void Flare()
    {
        if (_wanted > 0) _heat = 2;
    }

    protected override void OnFrame()
    {
        if (_heat > _wanted) _heat = MathF.Max(_wanted, _heat - Time.Delta / CoolingTime);
        var now = Time.Now + _phase;
        var flicker = .92f + .05f * MathF.Sin(now * 7.3f) + .03f * MathF.Sin(now * 17.9f);
        foreach (var embers in Embers) embers.Color = embers.Color.WithAlpha(MathF.Min(1, _heat * flicker));
        // The glow is large, and only cheap to draw at full strength: it does not flicker.
        Glow.Color = Glow.Color.WithAlpha(MathF.Min(1, _heat));
        if (Time.Now < _nextSpark) return;
        if (_wanted > 0) BoardEffects.Play(BoardEffects.Spark, Transform.Position);
        WaitForSpark();
    }

    private void WaitForSpark() => _nextSpark = Time.Now + s_chance.Range(2f, 7f);
}
