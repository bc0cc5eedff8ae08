using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    /// <summary>Null until the race is teased.</summary>
    public RaceButton? BtnRace => GetSideMenuButton<RaceButton>(LiveOpsFeature.Race);
}
