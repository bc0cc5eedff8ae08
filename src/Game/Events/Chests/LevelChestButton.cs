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
