namespace LiveOps.UI;

/// <summary>Flies won stars into the star chest, as about four icons.</summary>
public sealed class StarChestTweenComponent : ChestTweenComponentBase
{
    private const int FewestPerIcon = 3;

    protected override TweenItemEntity? CreateTweenEntity()
    {
        var stars = m_chestButton.Progress.Value;
        return PlayProgressTweenTemplate(stars, Math.Max(FewestPerIcon, (stars - m_chestButton.CurrentValue) / 4));
    }
}
