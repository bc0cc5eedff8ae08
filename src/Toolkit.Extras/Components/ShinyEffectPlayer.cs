/*
 * Repeats a cycle of sweep and rest, driven by the clock in each frame. The delay counts only
 * before the first sweep; after each rest new random times are drawn and the next sweep starts at
 * once.
 */
namespace Runtime.Utilities;

/// <summary>Sweeps a band of light over the image on its object, with random speeds and rests.</summary>
public sealed class ShinyEffectPlayer : Component, INeedsRect
{
    private const float SweepEnd = .999f;

    public float DelayMin = .5f, DelayMax = 1.5f;
    public float IntervalMin = 1, IntervalMax = 2;
    /// <summary>A sweep takes π / speed seconds.</summary>
    public float SpeedMin = .5f, SpeedMax = 1.5f;

    private Image _shinyEffect = null!;
    private float _delay, _interval, _speed;
    private double _startTime, _waitStartTime;
    private bool _waiting;

    /// <summary>Draws new times from the shared random sequence.</summary>
    public void RandomizeParameters()
    {
        _delay = Dice.Range(DelayMin, DelayMax);
        _interval = Dice.Range(IntervalMin, IntervalMax);
        _speed = Dice.Range(SpeedMin, SpeedMax);
    }

    public void UpdateEffect()
    {
        var elapsed = (float)(Time.Now - _startTime) - _delay;
        if (elapsed <= 0) return;
        if (!_waiting)
        {
            // Half a cosine wave runs from 0 to 1, slow at both ends. Position depends on elapsed
            // time multiplied by speed, so new parameters in mid-sweep make the band jump.
            _shinyEffect.ShineAt = (1 - MathF.Cos(elapsed * _speed)) / 2;
            _waiting = _shinyEffect.ShineAt >= SweepEnd;
            // Renewed throughout the sweep, so its last value marks the start of the rest.
            _waitStartTime = Time.Now;
        }
        else if (Time.Now - _waitStartTime >= _interval)
        {
            _waiting = false;
            RandomizeParameters();
            // Backdating by the new delay cancels it in the next calculation of elapsed, which
            // begins at 0.
            _startTime = Time.Now - _delay;
        }
    }

    protected override void OnCreated()
    {
        _shinyEffect = Get<Image>()!;
        _shinyEffect.ShineAt = 0;
        RandomizeParameters();
        _startTime = Time.Now;
    }

    protected override void OnFrame() => UpdateEffect();
}
