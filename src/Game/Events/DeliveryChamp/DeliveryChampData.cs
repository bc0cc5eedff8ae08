namespace LiveOps.Data;

/// <summary>What is saved of the delivery championship.</summary>
public sealed class DeliveryChampData : LeagueData
{
    public EventLeaderboardData<State_> deliveryChamp = new();
    /// <summary>The class of the round's bots, from 1 (hardest) to 4.</summary>
    public int botGroup;

    public override EventLeaderboardData<State_> Round { get => deliveryChamp; set => deliveryChamp = value; }
}
