using System.Collections;

namespace Runtime.Utilities;

/// <summary>Plays animations on the first track of a figure. An unknown name changes nothing and returns null.</summary>
public static class SkeletonAnimationHelper
{
    /// <summary>Switches to this animation at once. If it is the current one, it is queued to play again afterwards.</summary>
    public static FigureEntry? Play(this IFigure figure, string animationToSet, bool isLoop, Action? OnComplete = null,
        Action<string>? OnEvent = null)
    {
        if (figure.Player.Current()?.Name != animationToSet) return figure.PlayFromStart(animationToSet, isLoop, OnComplete, OnEvent);
        return Subscribe(figure.Player.Queue(animationToSet, isLoop), OnComplete, OnEvent);
    }

    /// <summary>Starts this animation at once, also if it is the current one.</summary>
    public static FigureEntry? PlayFromStart(this IFigure figure, string animationToSet, bool isLoop, Action? OnComplete = null,
        Action<string>? OnEvent = null) =>
        Subscribe(figure.Player.Play(animationToSet, isLoop), OnComplete, OnEvent);

    /// <summary>Like <see cref="Play"/>, as a routine that waits for the animation's duration.</summary>
    public static IEnumerator IEPlay(this IFigure figure, string animationToSet, bool isLoop, Action? OnComplete = null,
        Action<string>? OnEvent = null)
    {
        yield return Pause.Seconds(figure.Play(animationToSet, isLoop, OnComplete, OnEvent)?.Duration ?? 0);
    }

    /// <summary>The animation's length in seconds; 0 for an unknown one.</summary>
    public static float GetDuration(this IFigure figure, string animation) => figure.Player.Data?.DurationOf(animation) ?? 0;

    public static bool ContainSkin(this FigureData data, string pSkinName) => data.HasSkin(pSkinName);
    public static bool ContainAnim(this FigureData data, string pAnim) => data.AnimationNames.Contains(pAnim);

    private static FigureEntry? Subscribe(FigureEntry? entry, Action? onComplete, Action<string>? onEvent)
    {
        if (entry == null) return null;
        entry.MomentReached += onEvent;
        entry.Completed += onComplete;
        return entry;
    }
}
