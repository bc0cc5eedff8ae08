namespace LiveOps.UI;

/// <summary>What a chest is given for: a race's stage, or a place in the weekly contest, the blitz or the deliveries.</summary>
public enum ChestType
{
    DefaultGift, LevelChest, StarChest,
    GrillRushStage1, GrillRushStage2, GrillRushStage3,
    LeaderboardT1, LeaderboardT2, LeaderboardT3,
    ChiliRank1, ChiliRank2, ChiliRank3,
    DeliveryRank1, DeliveryRank2, DeliveryRank3, DeliveryRank4,
}
