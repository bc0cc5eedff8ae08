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
        var dip = (float)(.5 + .25 * Math.Sin(time * 5.1) + .25 * Math.Sin(time * 8.3));
        Get<Graphic>()!.SetAlpha(_alpha * (1 - Depth * dip));
    }
}
