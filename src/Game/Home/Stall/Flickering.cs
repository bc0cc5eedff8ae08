namespace LiveOps.UI;

/// <summary>Makes a light flicker like a fire.</summary>
public sealed class Flickering : Component
{
    private float _alpha;

    public float Depth { get; set; } = .15f;
    public float Speed { get; set; } = 1;

    protected override void OnCreated() => _alpha = Get<Graphic>()!.Color.A;

    protected override void OnFrame()
    {
        var time = Time.UnscaledNow * Speed + InstanceId / 1024 % 50; // no two in step
        var dip = .5f + .25f * MathF.Sin(time * 5.1f) + .25f * MathF.Sin(time * 8.3f);
        Get<Graphic>()!.SetAlpha(_alpha * (1 - Depth * dip));
    }
}
