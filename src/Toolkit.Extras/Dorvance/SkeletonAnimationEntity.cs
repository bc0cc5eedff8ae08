namespace Dorvance.Features.Skeleton;

/// <summary>Plays one animation of a figure once, and reports its end.</summary>
public sealed class SkeletonAnimationEntity : Component
{
    public enum CallbackType { EndOfAnimation, CustomDelay }

    public IFigure SkeletonAnimation { get; init; } = null!;
    public string PlayedAnim { get; init; } = "";
    /// <summary>When the end is reported.</summary>
    public CallbackType Report { get; init; }
    /// <summary>Scaled seconds until the report, for <see cref="CallbackType.CustomDelay"/>.</summary>
    public float CallbackDelay { get; init; }
    /// <summary>The local position taken when playing under a parent.</summary>
    public Vector2 LocalPositionSpawnOffset { get; init; }

    /// <summary>Raised at every report, after the caller's own callback.</summary>
    public event Action? Reported;

    public void Play()
    {
        SkeletonAnimation.Player.Clear();
        SkeletonAnimation.Player.Play(PlayedAnim);
    }

    /// <summary>Plays, and completes after the report. That comes also if the entity is disabled meanwhile.</summary>
    public async Task Play(Action? callback)
    {
        Play();
        await Frames.Next();
        var wait = Report == CallbackType.CustomDelay ? CallbackDelay : SkeletonAnimation.Player.Current()?.Duration;
        if (wait is { } seconds) await Frames.Seconds(seconds);
        callback?.Invoke();
        Reported?.Invoke();
    }

    /// <summary>Moves under a parent first.</summary>
    public Task Play(Transform parent, Action? callback)
    {
        Owner.SetParent(parent.Owner);
        Transform.LocalPosition = LocalPositionSpawnOffset.WithZ();
        return Play(callback);
    }

    protected override void OnDisabled() => SkeletonAnimation.Player.Clear();
}
