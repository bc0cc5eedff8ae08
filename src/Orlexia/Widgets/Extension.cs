namespace Orlexia.Shared;

/// <summary>Tweens for the modules' widgets.</summary>
public static class Extension
{
    /// <summary>Fills an image to a share between 0 and 1. Killing the image's tweens stops it.</summary>
    public static Tween DOFillAmount(this Image image, float endValue, float duration) =>
        Tween.To(() => image.FillAmount, share => image.FillAmount = share, Math.Clamp(endValue, 0, 1), duration).SetTarget(image);
}
