namespace LiveOps.UI;

/// <summary>The jetpack quest has no progress to show, so nothing flies.</summary>
public sealed class JetpackQuestTweenComponent : TweenComponentBase
{
    protected override TweenItemEntity? CreateTweenEntity() => null;
}
