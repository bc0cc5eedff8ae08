namespace Toolkit;

/// <summary>Grows with a bounce whenever it is enabled, also at time scale 0. Parts that follow each other start 0.05 s apart.</summary>
public sealed class PopIn : Component, INeedsRect
{
    public const float Seconds = .35f;
    private Vector3 _scale = Vector3.One;

    public float Delay { get; set; }
    /// <summary>The share of its size that it begins with.</summary>
    public float From { get; set; }

    protected override void OnCreated() => _scale = Transform.LocalScale;

    protected override void OnEnabled()
    {
        Transform.LocalScale = _scale * From;
        Transform.TweenScale(_scale, Seconds).SetDelay(Delay).SetEase(Ease.OutBack).SetUnscaled().SetTag(InstanceId);
    }

    protected override void OnDisabled()
    {
        Tween.KillAll(InstanceId);
        Transform.LocalScale = _scale;
    }
}

public static class PopIns
{
    /// <summary>Makes a part of a popup pop in after so many others: the frame, the ribbon, the prize, the buttons.</summary>
    public static T Follows<T>(this T part, int others) where T : IPlaced
    {
        part.Rect.Owner.Add(new PopIn { Delay = .05f * others });
        return part;
    }
}
