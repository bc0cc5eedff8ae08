namespace LiveOps.UI;

/// <summary>The chest that opens after a number of won levels.</summary>
public sealed class LevelChestButton : ChestButton
{
    public override bool IsAvailable => Rewards.CheckLevelChestAvailable();
    public override (int Value, int Max) Progress => Rewards.GetLevelChestProgress();

    protected override ChestType Type => ChestType.LevelChest;

    public static SceneObject Build() => new LevelChestButton().LayChest("coffer-wood", "icon-trophy", 1, new LevelChestTweenComponent());

    protected override RewardConfig[]? Claim() => Rewards.ClaimLevelChest();
    protected override void ShowInfo(PanelHome home) => home.Open<PopupLevelChestInfo>();
}

/// <summary>Flies one icon into the level chest for each won level.</summary>
public sealed class LevelChestTweenComponent : ChestTweenComponentBase
{
    protected override TweenItemEntity? CreateTweenEntity() => PlayProgressTweenTemplate(m_chestButton.Progress.Value, valuePerUnit: 1);
}
