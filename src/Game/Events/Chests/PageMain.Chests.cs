/*
 * Finds the two chest buttons by feature id; either may be null, so callers must check.
 */
using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    public LevelChestButton? BtnLevelChest => GetSideMenuButton<LevelChestButton>(LiveOpsFeature.LevelChest);
    public StarChestButton? BtnStarChest => GetSideMenuButton<StarChestButton>(LiveOpsFeature.StarChest);
}
