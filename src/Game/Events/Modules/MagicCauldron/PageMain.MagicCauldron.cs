/*
 * Gives the cauldron's button from the side menu, looked up by its feature.
 */
using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    public MagicCauldronButton? MagicCauldronButton => GetSideMenuButton<MagicCauldronButton>(LiveOpsFeature.MagicCauldron);
}
