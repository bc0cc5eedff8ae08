namespace Orlexia.Shared;

/// <summary>The game's clock, which servers and developers may set.</summary>
public interface IExternalTimeProvider
{
    /// <summary>Unix seconds.</summary>
    long UtcNow { get; }
    long LocalNow { get; }
    DateTime UtcNowDateTime { get; }
    DateTime LocalNowDateTime { get; }
    void RegisterOnCheatTimeChanged(Action callback);
}

public interface IRemoteConfigService
{
    /// <summary>Called after every fetch.</summary>
    Action? OnRemoteConfigFetched { get; set; }
}

/// <summary>Days on which an event may run, both included. The calendar repeats after 28 days; day 0 is a Monday.</summary>
public readonly record struct EventScheduleConfig(int startDate, int endDate)
{
    public static readonly IReadOnlyList<EventScheduleConfig> FirstHalfOfWeekSchedule = [new(0, 3), new(7, 10), new(14, 17), new(21, 24)];
    public static readonly IReadOnlyList<EventScheduleConfig> Always = [new(0, 31)];
}

/// <summary>Whether, when and from which level on a module runs.</summary>
public interface ILiveOpsOperationConfig
{
    bool IsEnable { get; set; }
    int LevelTease { get; set; }
    int LevelUnlock { get; set; }
    IReadOnlyList<EventScheduleConfig> ScheduleEvents { get; }
}

public interface IMagicCauldronOperationConfig : ILiveOpsOperationConfig;

public interface IMagicCauldronOperationConfigProvider
{
    IMagicCauldronOperationConfig MagicCauldronOperationConfig { get; }
}
