namespace Orlexia.Shared;

/// <summary>A module's operation settings: its switch, its levels and its schedule.</summary>
public interface ILiveOpsOperationConfig
{
    bool IsEnable { get; set; }
    int LevelTease { get; set; }
    int LevelUnlock { get; set; }
    IReadOnlyList<EventScheduleConfig> ScheduleEvents { get; }
}
