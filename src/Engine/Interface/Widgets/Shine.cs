namespace Engine;

/// <summary>Lets a band of light run over the image of the same object whenever it is shown, once or again and again.</summary>
public sealed class Shine : Component, INeedsRect
{
    private double _start;

    public bool Loops { get; set; }
    public float Seconds { get; set; } = .9f;
    /// <summary>Seconds between two runs.</summary>
    public float Rest { get; set; } = 1.6f;

    /// <summary>Where the light is on images that always shine.</summary>
    internal static float Steady => (float)(Time.UnscaledNow % 2.5 / .9);

    public void Restart() => _start = Time.UnscaledNow;

    protected internal override void OnEnabled() => Restart();
    protected internal override void OnDisabled() => Put(null);

    protected internal override void OnFrame()
    {
        var passed = Time.UnscaledNow - _start;
        if (Loops) passed %= Seconds + Rest;
        Put((float)passed / Seconds);
    }

    private void Put(float? place)
    {
        if (Owner.Get<Image>() is { } image) image.ShineAt = place;
    }
}
