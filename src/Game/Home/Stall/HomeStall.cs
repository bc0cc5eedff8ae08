namespace LiveOps.UI;

/// <summary>The player's stall on the home screen. Its keeper waves from time to time, and to everybody who taps.</summary>
public sealed partial class HomeStall : Component, IPointerClick
{
    private const float WaveEvery = 9, SwayTime = 3.1f, SwayAngle = 5;

    private float _untilWave = .9f;

    public void OnPointerClick(PointerEvent e)
    {
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_pick_food);
        Wave();
    }

    protected override void OnFrame()
    {
        _untilWave -= Time.UnscaledDelta;
        if (_untilWave <= 0) Wave();
        for (var i = 0; i < _lanterns.Length; i++)
            _lanterns[i].LocalAngle = SwayAngle * (float)Math.Sin(Time.UnscaledNow / SwayTime * Math.Tau + i * 2);
    }

    private void Wave()
    {
        _untilWave = WaveEvery;
        _keeper.Player.PlayThenLoop("wave", "idle");
    }
}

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
