using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the race, the win-streak race and the weekly contest.</summary>
public sealed class CompetitionData : JObjectData;

/// <summary>The race, the win-streak race and the weekly contest. They are closed.</summary>
public sealed class CompetitionModel : JObjectModel<CompetitionData>
{
    public bool IsRaceActivated => false;
    public bool IsRaceInProgress => false;
    public int RaceTeaseLevel => QuestsModel.Never;
    public int RaceUnlockLevel => QuestsModel.Never;

    public bool IsWinStreakRaceActivated => false;
    public int WinStreakRaceTeaseLevel => QuestsModel.Never;
    public int WinStreakRaceUnlockLevel => QuestsModel.Never;
}
