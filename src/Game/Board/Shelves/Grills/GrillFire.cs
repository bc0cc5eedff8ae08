namespace Runtime.Gameplay;

/// <summary>Coals under a grill: they breathe, light up the wall, spit now and then, and go out when the grill is empty.</summary>
public sealed class GrillFire : Component
{
    private const float CoolingTime = .4f, DarkeningTime = .25f, Breath = 1.6f, Weakest = .85f;
    private static readonly PerRun<RandomSource> s_chance = new(() => new(3));
    private float _heat, _wanted, _phase, _light;
    private double _nextSpark;

    public required SpriteRenderer[] Embers { get; init; }
    public required SpriteRenderer Glow { get; init; }

    protected override void OnEnabled()
    {
        _light = 0; // it comes from the pool, and may have burned elsewhere
        _phase = s_chance.Value.Range(0, MathF.Tau);
        WaitForSpark();
    }

    /// <summary>Off while the grill is not there yet.</summary>
    public bool LightsWall { get; set; }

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
        var breath = float.Lerp(Weakest, 1, .5f + .5f * (float)Math.Sin(Time.Now * Math.Tau / Breath + _phase));
        foreach (var embers in Embers) embers.Color = embers.Color.WithAlpha(MathF.Min(1, _heat * breath));
        // The wall's light is still while the fire burns: what rests costs next to nothing.
        var change = Time.Delta / DarkeningTime;
        _light = Math.Clamp(_light + (_wanted > 0 && LightsWall ? change : -change), 0, 1);
        Glow.Color = Glow.Color.WithAlpha(_light);
        if (Time.Now < _nextSpark) return;
        if (_wanted > 0) BoardEffects.Play(BoardEffects.Spark, Transform.Position);
        WaitForSpark();
    }

    private void WaitForSpark() => _nextSpark = Time.Now + s_chance.Value.Range(2f, 7f);
}
