/*
 * Turns a kind of chest into its set of sprites, with several kinds sharing one look.
 */
using LiveOps.UI;
using static LiveOps.UI.ChestType;

namespace LiveOps.Config;

public sealed partial class AssetsCollection
{
    /// <summary>The pictures of a kind of chest; null for an unknown one. Delivery chests count up from the plainest.</summary>
    public ChestSpriteRewardConfig? GetChestSpriteRewardConfig(ChestType type) => type switch
    {
        DefaultGift => new(type, Art.Get("gift-coral-lid"), Art.Get("gift-coral-body"), Art.Get("gift-coral-lid"), Art.Get("gift-coral")),
        LevelChest or DeliveryRank1 => Coffer(type, "wood"),
        StarChest => Coffer(type, "star"),
        GrillRushStage1 or LeaderboardT3 or ChiliRank3 or DeliveryRank2 => Coffer(type, "bronze"),
        GrillRushStage2 or LeaderboardT2 or ChiliRank2 or DeliveryRank3 => Coffer(type, "silver"),
        GrillRushStage3 or LeaderboardT1 or ChiliRank1 or DeliveryRank4 => Coffer(type, "gold"),
        _ => null,
    };

    /// <summary>
    /// Builds the art names from the look: "wood" gives coffer-wood-lid, coffer-wood-body,
    /// coffer-wood-lid-open and coffer-wood. The order must stay lid, body, open lid, closed chest,
    /// since all four are sprites and a swap would still compile.
    /// </summary>
    private static ChestSpriteRewardConfig Coffer(ChestType type, string look) => new(
        type, Art.Get($"coffer-{look}-lid"), Art.Get($"coffer-{look}-body"), Art.Get($"coffer-{look}-lid-open"), Art.Get($"coffer-{look}"));
}
