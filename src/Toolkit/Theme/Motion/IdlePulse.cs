namespace Toolkit;

/// <summary>Pulses gently to invite a press. It rests while the button on its object is pressed.</summary>
public sealed class IdlePulse : Component
{
    private const float Period = 1.6f;
    private Vector3 _scale = Vector3.One;
    private float _time;

    public float Strength { get; set; } = .03f;

    protected override void OnCreated() => _scale = Transform.LocalScale;

    protected override void OnFrame()
    {
        if (Get<JustButton>() is { IsMoving: true })
        {
            _time = 0;
            return;
        }
        _time = (_time + Time.UnscaledDelta) % Period;
        Transform.LocalScale = _scale * (1 + Strength * (.5f - .5f * MathF.Cos(_time / Period * MathF.Tau)));
    }
}
