using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    /// <summary>The next win-streak race may start in five seconds.</summary>
    [Category("LiveOps")]
    public void EndWaitTimeShoppingQuest() => Data.CompetitionData.winStreakRace.newRoundCountdown = 5;
}
