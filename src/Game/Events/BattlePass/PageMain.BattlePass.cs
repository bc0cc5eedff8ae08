using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    /// <summary>Null until the pass is teased, and between seasons.</summary>
    public BattlePassButton? BtnBattlePass => GetSideMenuButton<BattlePassButton>(LiveOpsFeature.BattlePass);
}
