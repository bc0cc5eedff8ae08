using Vantle;

namespace Orlexia.Shared;

/// <summary>Owns a module's saved record, and finds the window of the 28-day cycle in which its event may run.</summary>
public abstract class GameEventBase<T> : SaveData<T>, IDataHandler where T : EventData, new()
{
    private const int CycleDays = 28;
    private const int SecondsPerWeek = 7 * 24 * 3600;
    private const int KeptEnds = 8;

    /// <summary>Day 0 of the first cycle, a Monday.</summary>
    public static readonly DateTime StartDate = new(2025, 3, 31, 0, 0, 0, DateTimeKind.Utc);

    protected T _Data = new();
    /// <summary>The record of a run in which the player took part, as it was before this launch has given it up.</summary>
    private T? _givenUp;
    private ILiveOpsService _liveOpsService = null!;

    /// <summary>For testers: windows that replace the schedule until the game closes.</summary>
    public List<EventScheduleConfig> CheatScheduleEvents { get; set; } = [];

    public override string Key => EventName;
    public override T RuntimeValue { get => _Data; set => _Data = value; }
    public abstract string EventName { get; }
    public virtual IReadOnlyList<EventScheduleConfig> DefaultScheduleEvents => EventScheduleConfig.Always;

    public bool IsActive => _Data.isActive;
    /// <summary>A run that ended before the player took part has nothing to confirm, and makes room for the next.</summary>
    public bool IsNotConfirmedCompleted => _Data.isNConfirmedCompleted && (IsActive || HasTakenPart);
    public DateTime EndDate => _Data.endDate.TimeStampToDateTime();
    public int EndAt => _Data.endDate;

    /// <summary>False for a run that has only begun by itself.</summary>
    protected virtual bool HasTakenPart => true;

    /// <summary>When the last runs ended in which the player took part, the present one included.</summary>
    private int[] PlayedEnds => [.. _Data.earlierEnds ?? [], .. EndAt > 0 && HasTakenPart ? [EndAt] : (int[])[]];

    public EGameEventStatus EventStatus =>
        IsActive ? EGameEventStatus.Running : IsNotConfirmedCompleted ? EGameEventStatus.Finished : EGameEventStatus.Inactive;

    /// <summary>Today's number in the cycle, 0 to 27.</summary>
    public static int CycleDay => ((DateTimeExtension.Now.Date - StartDate).Days % CycleDays + CycleDays) % CycleDays;

    private IReadOnlyList<EventScheduleConfig> Schedule
    {
        get
        {
            if (CheatScheduleEvents.Count > 0) return CheatScheduleEvents;
            return _liveOpsService.OperationConfig.ScheduleEvents is { Count: > 0 } configured ? configured : DefaultScheduleEvents;
        }
    }

    public virtual void Init(ILiveOpsService liveOpsService)
    {
        _liveOpsService = liveOpsService;
        Init();
        CheatScheduleEvents = [];
        Log.Info($"[Orlex] Data initialized {_Data}");
    }

    /// <summary>The window that is open today, or else the next one. Its end is the midnight after its last day.</summary>
    public void GetEventScheduleComing(out DateTime pStartEvent, out DateTime pEndEvent)
    {
        var day = CycleDay;
        var cycleStart = DateTimeExtension.Now.Date.AddDays(-day);
        var schedule = Schedule;
        var window = schedule.FirstOrDefault(w => w.endDate >= day, schedule[0]);
        if (window.endDate < day) cycleStart = cycleStart.AddDays(CycleDays);
        pStartEvent = cycleStart.AddDays(window.startDate);
        pEndEvent = cycleStart.AddDays(window.endDate + 1);
    }

    /// <summary>Seconds until the window opens; negative once it has.</summary>
    public int GetDurationStartEvent()
    {
        GetEventScheduleComing(out var start, out _);
        return (int)(start - DateTimeExtension.Now).TotalSeconds;
    }

    public bool IsInTimeEvent()
    {
        GetEventScheduleComing(out var start, out var end);
        var now = DateTimeExtension.Now;
        return start <= now && now < end;
    }

    public bool CanBeActivated(int pLevelCurrent, int pLevelUnlock)
    {
        if (IsActive || pLevelCurrent < pLevelUnlock || !IsInTimeEvent()) return false;
        return !IsNotConfirmedCompleted || (EndAt > 0 && DateTimeExtension.Now >= EndDate);
    }

    /// <summary>Activates a run if one may start now. True when it did.</summary>
    public virtual bool OnCheckActive(int pLevelCurrent, int pLevelUnlock)
    {
        if (IsActive || pLevelCurrent < pLevelUnlock || IsNotConfirmedCompleted || !IsInTimeEvent()) return false;
        GetEventScheduleComing(out _, out var end);
        if (!MayBegin(end) && CheatScheduleEvents.Count == 0) return false;
        ActiveEvent(end);
        return true;
    }

    /// <summary>
    /// Puts right what a wrong clock has done: a run that it ended too early goes on, and one that it began too early is given up. That
    /// happens only weeks too early if the player has taken part in it, or in the one that is due. One in which he has taken part comes
    /// back if it was this launch that had the wrong clock.
    /// </summary>
    public void FollowClock()
    {
        GetEventScheduleComing(out _, out var end);
        if (_givenUp is { } run && !LiesAhead(run, SecondsPerWeek))
        {
            run.earlierEnds = [.. PlayedEnds.Where(played => played != run.endDate).Order().TakeLast(KeptEnds)];
            _Data = run;
            _givenUp = null;
            Save();
        }
        if (!(_Data.isActive || _Data.isNConfirmedCompleted) || DateTimeExtension.Now >= EndDate) return;
        if (LiesAhead(_Data, HasTakenPart || !MayBegin(end) ? SecondsPerWeek : 0))
        {
            if (HasTakenPart) _givenUp = GeneralJson.Read<T>(GeneralJson.Write(_Data));
            _Data.isActive = _Data.isNConfirmedCompleted = false;
        }
        else
        {
            _Data.isActive = true;
        }
        Save();

        // A run may also end so late because another calendar held when it began. That one goes on, also after a flight back.
        bool LiesAhead(T data, int seconds) =>
            data.endDate - end.ToUnixTimeSeconds() > seconds
            && (data.beganAt ?? int.MaxValue) > DateTimeExtension.Now.AddDays(1).ToUnixTimeSeconds();
    }

    /// <summary>A clock that is turned does not open the window of any run again.</summary>
    private bool MayBegin(DateTime end) =>
        TurnedClock.MayBegin((int)end.ToUnixTimeSeconds(), PlayedEnds, KeptEnds, SecondsPerWeek);

    public virtual void ActiveEvent(DateTime pEndDate)
    {
        _Data.earlierEnds = [.. PlayedEnds.Order().TakeLast(KeptEnds)];
        _Data.isActive = true;
        _Data.isNConfirmedCompleted = true;
        _Data.endDate = (int)pEndDate.ToUnixTimeSeconds();
        _Data.beganAt = (int)DateTimeExtension.Now.ToUnixTimeSeconds();
        Save();
    }

    public virtual void EndEvent()
    {
        _Data.isActive = false;
        Save();
    }

    public virtual void ConfirmEventFinished()
    {
        _Data.isNConfirmedCompleted = false;
        Save();
    }

    public void ForceExpireEvent()
    {
        _Data.endDate = (int)DateTimeExtension.Now.AddSeconds(-1).ToUnixTimeSeconds();
        Save();
    }
}

/// <summary>Base of an object that works on one record and saves it whole under its key.</summary>
public abstract class SaveData<T> where T : new()
{
    private KPrefs<T>? _saveData;

    public abstract string Key { get; }
    public abstract T RuntimeValue { get; set; }

    public virtual void Init()
    {
        _saveData = new(Key, new T());
        RuntimeValue = _saveData.Value;
        if (Preferences.HasUntoldDamage) Save(); // else the next start finds and tells the same damage
    }

    /// <summary>Stores the record. It is on the disk by the end of the frame.</summary>
    public void Save()
    {
        if (_saveData == null) Log.Error("SaveData not initialized");
        else _saveData.Value = RuntimeValue;
    }

    /// <summary>Takes the record from the store again, after <see cref="KPrefs.ForceRefresh"/>.</summary>
    public virtual void ForceRefreshData()
    {
        if (_saveData != null) RuntimeValue = _saveData.Value;
        Save();
    }
}
