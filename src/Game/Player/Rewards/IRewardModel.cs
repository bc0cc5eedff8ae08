namespace LiveOps.Data;

/// <summary>Grants rewards, for all other models.</summary>
public interface IRewardModel
{
    /// <param name="pPlacement">What gives the rewards.</param>
    /// <param name="group_placement">The kind of thing that it is.</param>
    /// <param name="rewards">Whoever shows them should show the result instead.</param>
    /// <returns>What was given: random boosters are drawn, and an avatar frame that the player has for good is left out.</returns>
    RewardConfig[] ClaimRewards(string pPlacement, string group_placement, params RewardConfig[] rewards);
}
