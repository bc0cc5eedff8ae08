namespace Stages;

/// <summary>Hears what a headless game plays, mixed as for a real sound device. Put them on before the first sound.</summary>
public sealed class Earphones : Component
{
    public const int Rate = Mixer.Rate;

    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10);

    private readonly List<float> _heard = [];
    private float[] _buffer = [];
    private float _rest;

    /// <summary>Interleaved stereo since the last call.</summary>
    public float[] Take()
    {
        float[] heard = [.. _heard];
        _heard.Clear();
        return heard;
    }

    protected internal override void OnCreated() => Mixer.HasOutput = true;
    protected internal override void OnDestroyed() => Mixer.HasOutput = false;

    protected internal override void OnLateFrame()
    {
        _rest += Time.UnscaledDelta * Rate;
        var count = (int)_rest;
        _rest -= count;
        Array.Resize(ref _buffer, count * 2);
        // A headless game runs faster than sounds are decoded.
        if (!SpinWait.SpinUntil(() => Mixer.IsReady(count), s_patience)) throw new TimeoutException("A sound is never decoded");
        Mixer.Fill(_buffer);
        _heard.AddRange(_buffer);
    }
}
