namespace Vantle.UI;

/// <summary>The bounce of everything that can be pressed. It also runs at time scale 0.</summary>
internal static class PressBounce
{
    public static void Press(Component pressed, Vector3 scale) => Start(pressed, scale * .92f, .08f, Ease.OutQuad);
    public static void Release(Component pressed, Vector3 scale) => Start(pressed, scale, .18f, Ease.OutBack);

    private static void Start(Component pressed, Vector3 scale, float seconds, Ease ease)
    {
        Tween.KillAll(pressed.InstanceId);
        // On the way back it swings so far that it grows to 1.06 for a moment.
        pressed.Transform.TweenScale(scale, seconds).SetEase(ease, 6.8f).SetUnscaled().SetTag(pressed.InstanceId);
    }
}
