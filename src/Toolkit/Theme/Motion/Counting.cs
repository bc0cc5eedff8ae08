namespace Toolkit;

public static class Counting
{
    /// <summary>Lets a number run up or down to its new value, with a small pulse at the end.</summary>
    public static Tween CountTo(this Label label, int from, int to, float seconds = .6f)
    {
        Tween.KillAll(label.InstanceId);
        return Tween.Share(seconds, share => label.Text = $"{(int)MathF.Round(float.Lerp(from, to, share))}")
            .SetEase(Ease.OutCubic).SetUnscaled().SetTag(label.InstanceId).SetTarget(label)
            .OnComplete(() => label.Transform.Pulse(.15f).SetUnscaled().SetTag(label.InstanceId));
    }
}
