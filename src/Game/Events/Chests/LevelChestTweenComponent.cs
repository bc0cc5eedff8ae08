namespace LiveOps.UI;

/// <summary>Flies one icon into the level chest for each won level.</summary>
public sealed class LevelChestTweenComponent : ChestTweenComponentBase
{
    protected override TweenItemEntity? CreateTweenEntity() => PlayProgressTweenTemplate(m_chestButton.Progress.Value, valuePerUnit: 1);
}
