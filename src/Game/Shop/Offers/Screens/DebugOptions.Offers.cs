/*
 * Adds a debug action that hands the clearing of offers to the store.
 */
using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    [Category("LiveOps")]
    public void ClearOffers() => Data.Store.ClearOffers();
}
