using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    /// <summary>Null until the win-streak race is teased.</summary>
    public WinStreakRaceButton? BtnWinStreakRace => GetSideMenuButton<WinStreakRaceButton>(LiveOpsFeature.LavaQuest);
}
