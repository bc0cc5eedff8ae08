namespace Orlexia.Shared;

public abstract partial class LiveOpsService<TDataHandler, TOperationConfig, TLiveOpsConfig, TAssetCollection>
{
    /// <summary>Seconds until the countdown looks at the clock again.</summary>
    private float timeWait;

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
        OnCheckActiveEvent();
    }

    protected virtual void OnCheatTimeChanged() => timeWait = 0;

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
