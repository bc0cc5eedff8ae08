using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    /// <summary>Null unless the blitz is teased or has a round.</summary>
    public BlitzButton? BtnBlitz => GetSideMenuButton<BlitzButton>(LiveOpsFeature.Blitz);
}
