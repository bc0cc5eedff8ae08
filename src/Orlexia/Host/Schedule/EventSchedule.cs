namespace Orlexia.Shared;

/// <summary>Days on which an event may run, both included. The calendar repeats after 28 days; day 0 is a Monday.</summary>
public readonly record struct EventScheduleConfig(int startDate, int endDate)
{
    public static readonly IReadOnlyList<EventScheduleConfig> FirstHalfOfWeekSchedule = [new(0, 3), new(7, 10), new(14, 17), new(21, 24)];
    public static readonly IReadOnlyList<EventScheduleConfig> Always = [new(0, 31)];
}

/// <summary>The host's clock: server time where it is known, plus a tester's offset.</summary>
public interface IExternalTimeProvider
{
    /// <summary>Unix seconds.</summary>
    long UtcNow { get; }
    long LocalNow { get; }
    DateTime UtcNowDateTime { get; }
    DateTime LocalNowDateTime { get; }

    /// <summary>Seconds until the local clock shows this time; negative once it has. A host may allow for summer time.</summary>
    int GetSecondsTillLocal(int localTime) => (int)(localTime - LocalNow);

    void RegisterOnCheatTimeChanged(Action callback);
}

/// <summary>A module's operation settings: its switch, its levels and its schedule.</summary>
public interface ILiveOpsOperationConfig
{
    bool IsEnable { get; set; }
    int LevelTease { get; set; }
    int LevelUnlock { get; set; }
    IReadOnlyList<EventScheduleConfig> ScheduleEvents { get; }
}

/// <summary>Base of the interfaces that provide a module's operation settings.</summary>
public interface ILiveOpsOperationConfigProvider;

/// <summary>The Magic Cauldron's operation settings.</summary>
public interface IMagicCauldronOperationConfig : ILiveOpsOperationConfig;

/// <summary>Provides the Magic Cauldron's operation settings.</summary>
public interface IMagicCauldronOperationConfigProvider : ILiveOpsOperationConfigProvider
{
    IMagicCauldronOperationConfig MagicCauldronOperationConfig { get; }
}

/// <summary>Calls back when the host has fetched its remote configuration.</summary>
public interface IRemoteConfigService
{
    /// <summary>Called after every fetch.</summary>
    Action? OnRemoteConfigFetched { get; set; }
}
