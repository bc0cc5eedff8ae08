namespace Vantle.UI;

/// <summary>The bounce of everything that can be pressed. It also runs at time scale 0.</summary>
internal static class PressBounce
{
    public static void Press(Component pressed, Vector3 scale) => Start(pressed, scale * .9f, .125f, Ease.InOutBack);
    public static void Release(Component pressed, Vector3 scale) => Start(pressed, scale, .1f, Ease.OutQuad);

    private static void Start(Component pressed, Vector3 scale, float seconds, Ease ease)
    {
        Tween.KillAll(pressed.InstanceId);
        pressed.Transform.TweenScale(scale, seconds).SetEase(ease).SetUnscaled().SetTag(pressed.InstanceId);
    }
}
