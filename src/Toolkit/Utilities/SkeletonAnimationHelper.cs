namespace Runtime.Utilities;

/// <summary>The usual way to change what a figure plays.</summary>
public static class SkeletonAnimationHelper
{
    /// <summary>
    /// Turns the figure to this animation at once, or plays it once more after the present one if that is the same.
    /// A name the figure does not know changes nothing.
    /// </summary>
    public static FigureEntry? Play(this IFigure figure, string animation, bool loop, Action? onComplete = null,
        Action<string>? onEvent = null)
    {
        var player = figure.Player;
        var entry = player.Current()?.Name == animation ? player.Queue(animation, loop) : player.Play(animation, loop);
        if (entry == null) return null;
        entry.Heard += onEvent;
        entry.Completed += onComplete;
        return entry;
    }
}
