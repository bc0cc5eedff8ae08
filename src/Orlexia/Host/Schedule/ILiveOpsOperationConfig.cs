namespace Orlexia.Shared;

/// <summary>Whether, when and from which level on a module runs.</summary>
public interface ILiveOpsOperationConfig
{
    bool IsEnable { get; set; }
    int LevelTease { get; set; }
    int LevelUnlock { get; set; }
    IReadOnlyList<EventScheduleConfig> ScheduleEvents { get; }
}
