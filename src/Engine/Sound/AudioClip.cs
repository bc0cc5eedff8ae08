namespace Engine;

/// <summary>Decoded sound; the same name always gives the same object.</summary>
public sealed partial class AudioClip
{
    internal AudioClip(string name, float[] samples, int channels, int rate) =>
        (Name, Samples, Channels, Rate) = (name, samples, channels, rate);

    public string Name { get; }
    public float Length => Samples.Length / (float)Math.Max(1, Channels * Rate);
    internal float[] Samples { get; }
    internal int Channels { get; }
    internal int Rate { get; }
    public override string ToString() => Name;
}

/// <summary>
/// A place that sounds come from. One source serves many overlapping one-shots; its volume and mute act at once on all
/// that it plays.
/// </summary>
public sealed partial class AudioSource : Component
{
    public AudioClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Mute { get; set; }
    public bool Loop { get; set; }
    public bool PlayOnAwake { get; set; }
}
