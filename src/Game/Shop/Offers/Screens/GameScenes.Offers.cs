/*
 * Fills the partial hook that registers the popups, buttons and entries of the offers.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineOffers() => OfferTemplates.Define();
}
