using LiveOps.UI;

namespace LiveOps.Config;

public sealed partial class AssetsCollection
{
    /// <summary>The better the prize, the finer its chest: wood, red, blue, royal.</summary>
    public ChestSpriteRewardConfig? GetChestSpriteRewardConfig(ChestType type) => type switch
    {
        ChestType.DefaultGift or ChestType.GrillRushStage1 or ChestType.DeliveryRank4 => Chest(type, "wood"),
        ChestType.LevelChest or ChestType.LeaderboardT3 or ChestType.ChiliRank3 or ChestType.DeliveryRank3 => Chest(type, "red"),
        ChestType.StarChest or ChestType.GrillRushStage2 or ChestType.LeaderboardT2 or ChestType.ChiliRank2 or ChestType.DeliveryRank2 =>
            Chest(type, "blue"),
        ChestType.GrillRushStage3 or ChestType.LeaderboardT1 or ChestType.ChiliRank1 or ChestType.DeliveryRank1 => Chest(type, "royal"),
        _ => null,
    };

    private static ChestSpriteRewardConfig Chest(ChestType type, string look) =>
        new(type, Art.Get($"chest-{look}-lid"), Art.Get($"chest-{look}-body"));
}
