namespace Orlexia.Shared;

/// <summary>What a module's service asks of the owner of its saved record.</summary>
public interface IDataHandler
{
    void Init(ILiveOpsService liveOpsService);
    bool IsActive { get; }
    bool IsNotConfirmedCompleted { get; }
    DateTime EndDate { get; }
    int EndAt { get; }
    void EndEvent();
    void ConfirmEventFinished();
    bool OnCheckActive(int pLevelCurrent, int pLevelUnlock);
    bool CanBeActivated(int pLevelCurrent, int pLevelUnlock);
    bool IsInTimeEvent();
    void ForceExpireEvent();

    /// <summary>Called at the start, and when the clock was set: puts right what a wrong one has done to the run.</summary>
    void FollowClock() { }

    /// <summary>The windows that hold when the host configures none.</summary>
    IReadOnlyList<EventScheduleConfig> DefaultScheduleEvents => EventScheduleConfig.Always;
}
