using Vantle;
using Vantle.Data.JObject;

namespace Orlexia.Shared;

/// <summary>
/// Base of a module's service. It starts the event when its window is open, counts it down, ends it, and waits for the player
/// to confirm the end. Screens subscribe to these moments.
/// </summary>
/// <param name="assetKey">The name under which the module's asset collection is registered.</param>
public abstract class LiveOpsService<TDataHandler, TOperationConfig, TLiveOpsConfig, TAssetCollection>(string assetKey)
    : ILiveOpsService
    where TDataHandler : IDataHandler, new()
    where TOperationConfig : ILiveOpsOperationConfig
    where TLiveOpsConfig : LiveOpsConfig
    where TAssetCollection : OrlexAssets
{
    private const int SecondsPerHour = 3600;

    protected IUpdateListenerService _UpdateService = null!;
    protected ILevelPersistentDataService _LvService = null!;
    protected readonly AssetKeyReference<TAssetCollection> _AssetCollection = new(assetKey);
    protected readonly TDataHandler _DataHandler = new();
    private Action? onStart;
    private Action<int>? OnUpdateTime;
    private Action? onEnd;
    private Action? onPlayerEnd;

    /// <summary>Seconds until the countdown looks at the clock again.</summary>
    private float timeWait;

    protected TLiveOpsConfig _Config { get; private set; } = null!;
    public bool IsReady { get; private set; }
    /// <summary>True once a level was won while no event ran.</summary>
    public bool IsReadyToForceFinish { get; private set; }

    ILiveOpsOperationConfig ILiveOpsService.OperationConfig => OperationConfig;
    public virtual bool IsEventStarted => _DataHandler.IsActive;
    public abstract TOperationConfig OperationConfig { get; }

    /// <summary>True before the first run, and after the last one was confirmed, or ended without the player.</summary>
    public bool IsEventEnd => !_DataHandler.IsNotConfirmedCompleted;
    public bool IsEnableEvent => OperationConfig.IsEnable;
    public int LevelUnlockEvent => OperationConfig.LevelUnlock;
    /// <summary>Still true at the unlock level itself, although a run may start there.</summary>
    public bool IsNotUnlockEvent => _LvService.CurrentLevel <= LevelUnlockEvent;
    public int EndAt => _DataHandler.EndAt;
    /// <summary>Whole seconds; negative after the end.</summary>
    public int EventTimeLeft => IOptionalService<IExternalTimeProvider>.Service?.GetSecondsTillLocal(EndAt)
        ?? (int)(_DataHandler.EndDate - DateTimeExtension.Now).TotalSeconds;

    public void InitBase(IUpdateListenerService updateListenerService, ILevelPersistentDataService lvService, TLiveOpsConfig config)
    {
        _UpdateService = updateListenerService;
        _LvService = lvService;
        _Config = config;
        InitEvent();
    }

    /// <summary>Hours of the schedule's first window.</summary>
    public int GetEventDuration()
    {
        var schedule = OperationConfig.ScheduleEvents is { Count: > 0 } configured ? configured : _DataHandler.DefaultScheduleEvents;
        return (schedule[0].endDate - schedule[0].startDate + 1) * 24;
    }

    /// <summary>Percent of the event's time that has passed.</summary>
    public int GetProgressTimeEvent() => (int)(100 - EventTimeLeft / (float)(GetEventDuration() * SecondsPerHour) * 100);

    public bool CanBeActivated() => IsEnableEvent && _DataHandler.CanBeActivated(_LvService.CurrentLevel, LevelUnlockEvent);
    public bool IsInTimeEvent() => IsEnableEvent && _DataHandler.IsInTimeEvent();

    public void RegisterOnStart(Action callback) => onStart += callback;
    public void UnregisterOnStart(Action callback) => onStart -= callback;
    /// <summary>The callback receives the seconds left: hourly at first, then every minute, and every second in the last hour.</summary>
    public void RegisterOnUpdateTime(Action<int> callback) => OnUpdateTime += callback;
    public void UnregisterOnUpdateTime(Action<int> callback) => OnUpdateTime -= callback;
    public void RegisterOnEnd(Action callback) => onEnd += callback;
    public void UnregisterOnEnd(Action callback) => onEnd -= callback;
    public void RegisterOnPlayerEnd(Action callback) => onPlayerEnd += callback;
    public void UnregisterOnPlayerEnd(Action callback) => onPlayerEnd -= callback;

    /// <summary>Starts loading the module's assets without waiting. A failure is logged.</summary>
    public void PreloadAsset() => EnsureAssetCollectionLoaded().Forget(GetType().Name);

    /// <summary>False, with an error in the log, when the assets cannot be loaded.</summary>
    public async Task<bool> EnsureAssetCollectionLoaded()
    {
        try
        {
            await _AssetCollection.LoadAsync();
        }
        catch (Exception error)
        {
            Log.Error($"[Orlex] Failed to load assets for {typeof(TAssetCollection).Name}: {error.Message}");
        }
        return _AssetCollection.IsLoaded;
    }

    /// <summary>For testers: the event ends at the next tick.</summary>
    public void ForceExpireEvent()
    {
        _DataHandler.ForceExpireEvent();
        timeWait = 0;
    }

    public void PrintDataHandler() => Log.Info($"[{GetType().Name}] Data: {GeneralJson.Write(_DataHandler, JsonOptions.Indented)}");

    /// <summary>Loads the saved run and subscribes to the configured occasions. Never starts a run itself.</summary>
    protected virtual void InitEvent()
    {
        _DataHandler.Init(this);
        _DataHandler.FollowClock();
        if (_DataHandler.IsActive && EventTimeLeft < 1) _DataHandler.EndEvent();
        if (_DataHandler.IsActive) StartCountdown();
        if (_DataHandler.IsActive || _DataHandler.IsNotConfirmedCompleted) PreloadAsset();
        SubscribeToOccasions(_Config.activationTiming);
        IOptionalService<IExternalTimeProvider>.Service?.RegisterOnCheatTimeChanged(OnCheatTimeChanged);
        EventDispatcher.AddListener<ClockSetEvent>(_ => FollowClock());
        IsReady = true;
    }

    private void SubscribeToOccasions(ECheckActiveTiming timing)
    {
        if (timing.HasFlag(ECheckActiveTiming.OnGameInitialization))
            IOptionalService<IInitializationService>.Service?.RegisterDataPostInitialization(OnPostInitialization);
        if (timing.HasFlag(ECheckActiveTiming.OnRemoteConfigFetched) && IOptionalService<IRemoteConfigService>.TryGet(out var remote))
            remote.OnRemoteConfigFetched += OnRemoteConfigFetched;
        if (timing.HasFlag(ECheckActiveTiming.OnLevelWin)) _LvService.RegisterOnLevelWin(OnLevelWin);
    }

    /// <summary>A module prepares its new run here, before listeners hear of it.</summary>
    protected virtual void BeforeInvokeOnStartAction() { }

    protected virtual void OnPostInitialization() => OnCheckActiveEvent();
    protected virtual void OnRemoteConfigFetched() => OnCheckActiveEvent();

    /// <summary>Starts a run if the schedule and the player's level allow one. True when it did.</summary>
    public virtual bool OnCheckActiveEvent()
    {
        if (!CanBeActivated() || !_DataHandler.OnCheckActive(_LvService.CurrentLevel, LevelUnlockEvent)) return false;
        PreloadAsset();
        StartCountdown();
        BeforeInvokeOnStartAction();
        onStart?.Invoke();
        return true;
    }

    protected virtual void OnEndEvent()
    {
        _DataHandler.EndEvent();
        onEnd?.Invoke();
        StopCountdown();
        OnCheckActiveEvent();
    }

    /// <summary>The player has seen the end of the run; the next one may start.</summary>
    protected virtual void OnPlayerEndEvent()
    {
        _DataHandler.ConfirmEventFinished();
        onPlayerEnd?.Invoke();
        OnCheckActiveEvent();
    }

    protected virtual void OnUpdateEvent(float pInterval)
    {
        timeWait -= pInterval;
        if (timeWait > 0) return;
        var left = EventTimeLeft;
        OnUpdateTime?.Invoke(left);
        if (left < 1)
        {
            OnEndEvent();
            return;
        }
        // As seldom as a label of two units allows: "2d 3h", "3h 10m", "10m 5s".
        timeWait = left switch
        {
            > 25 * SecondsPerHour => SecondsPerHour,
            > SecondsPerHour + 60 => 60,
            _ => 1,
        };
    }

    protected virtual void OnPauseTimeEvent(bool pIsPause, float pTimeOffline) => timeWait -= pTimeOffline;

    protected virtual void OnLevelWin(int pLevel)
    {
        if (_DataHandler.IsActive) return;
        IsReadyToForceFinish = true;
        FollowClock(); // a flight may have led back to the run's last day
    }

    protected virtual void OnCheatTimeChanged() => timeWait = 0;

    /// <summary>A run goes on by the new clock as it would after a start.</summary>
    private void FollowClock()
    {
        var before = (_DataHandler.IsActive, IsEventEnd, EndAt);
        _DataHandler.FollowClock();
        var hasChanged = (_DataHandler.IsActive, IsEventEnd, EndAt) != before;
        if (!_DataHandler.IsActive)
        {
            if (hasChanged) OnEndEvent(); // the run was given up, or one that has ended is back in its place
            else OnCheckActiveEvent();
            return;
        }
        StartCountdown(); // its first tick ends a run that is over
        if (!hasChanged) return;
        PreloadAsset();
        onStart?.Invoke();
    }

    protected virtual void OnDestroy()
    {
        _LvService.UnRegisterOnLevelWin(OnLevelWin);
        StopCountdown();
    }

    private void StartCountdown()
    {
        StopCountdown(); // a tester's restart must not make it tick twice
        timeWait = 0;
        _UpdateService.RegisterOnUpdate(OnUpdateEvent);
        _UpdateService.RegisterOnPause(OnPauseTimeEvent);
        _UpdateService.RegisterOnDestroy(OnDestroy);
    }

    private void StopCountdown()
    {
        _UpdateService.UnregisterOnUpdate(OnUpdateEvent);
        _UpdateService.UnregisterOnPause(OnPauseTimeEvent);
    }
}
