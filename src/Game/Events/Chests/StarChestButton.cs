/*
 * Home button of the star chest, with the flights that fill it. Progress pairs the player's stars
 * with the current goal, and the flight component reads it to size its icons.
 */
using Analytics;

namespace LiveOps.UI;

/// <summary>The chest that opens for the stars won in levels.</summary>
public sealed class StarChestButton : ChestButton
{
    public override bool IsAvailable => Rewards.CheckStarChestAvailable();
    public override (int Value, int Max) Progress => (Data.PlayerData.currentStars, Rewards.GetCurrentStarChestGoal());

    protected override ChestType Type => ChestType.StarChest;

    public static SceneObject Build() => new StarChestButton().LayChest("coffer-star", "icon-star", -1, new StarChestTweenComponent());

    protected override RewardConfig[]? Claim()
    {
        // Read before the claim, so that the report names the goal that was just paid, whatever
        // the claim changes.
        var goal = Progress.Max;
        if (Rewards.ClaimStarChest() is not { } rewards) return null;
        Tracker.LogEventLiveOpsRewards(rewards, "StarChest", "_milestone", $"{Rewards.data.starChestsClaimed.Count}_{goal}", 0, 0, 0);
        return rewards;
    }

    protected override void ShowInfo(PanelHome home) => home.Open<PopupStarChestInfo>();
}

/// <summary>Flies won stars into the star chest, as about four icons.</summary>
public sealed class StarChestTweenComponent : ChestTweenComponentBase
{
    private const int FewestPerIcon = 3;

    protected override TweenItemEntity? CreateTweenEntity()
    {
        var stars = m_chestButton.Progress.Value;
        // Each icon stands for a quarter of the new stars, but at least three: 40 new stars give
        // 10 per icon, while 8 would give 2 and are raised to 3.
        return PlayProgressTweenTemplate(stars, Math.Max(FewestPerIcon, (stars - m_chestButton.CurrentValue) / 4));
    }
}
