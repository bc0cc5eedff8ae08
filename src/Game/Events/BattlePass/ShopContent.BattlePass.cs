/*
 * Adds the battle pass offer to the shop's list by template key.
 */
namespace LiveOps.UI;

public sealed partial class ShopContent
{
    static partial void AddBattlePassEntry(List<SpecialOffer> entries) => entries.Add(new() { templateKey = nameof(BattlePassOffer) });
}
