/*
 * Implements the service interfaces of the live-ops modules on top of the game's own managers.
 * Sounds, texts and time are passed straight on to those managers. Rewards go through Grant, which
 * stores them before a popup, a flight or a counter refresh shows them. Tracking calls are packed
 * into a Feature_EVENTS_TRACK by the Record overloads and then sent to the Tracker. The only
 * instance state is the DataManager reference, so calls need no order among themselves.
 */
using Analytics;
using LiveOps.UI;
using GameAction = Analytics.Feature_EVENTS_TRACK.ACTION_NAME;

namespace Orlexia.Shared;

/// <summary>Serves the live-ops modules with the game's sounds, texts, clock, rewards and analytics.</summary>
public sealed class OrlexBridge : IAudioService, IVibrationService, IOrlexiaLocalizationService, IExternalTimeProvider,
    IGameRewardService, IGameRewardPresenter, ILiveOpsEventTracking
{
    /// <summary>
    /// Read once, when the bridge is constructed, so DataManager.Instance must be set by then.
    /// </summary>
    private readonly DataManager _data = DataManager.Instance;

    public string Language => LocalizationsManager.CurrentLanguage;
    public long UtcNow => TimeHelper.GetNowTimestamp(utcTime: true);
    public long LocalNow => TimeHelper.GetNowTimestamp(utcTime: false);
    public DateTime UtcNowDateTime => DateTime.UnixEpoch.AddSeconds(UtcNow);
    /// <summary>
    /// The seconds already count local time, so the result reads as the local wall clock although
    /// its Kind is Utc. Calling ToLocalTime on it would apply the zone offset twice.
    /// </summary>
    public DateTime LocalNowDateTime => DateTime.UnixEpoch.AddSeconds(LocalNow);
    public int GetSecondsTillLocal(int localTime) => TimeHelper.GetSecondsTillLocal(localTime);

    public void PlaySoundUI(AudioClip clip) => PlaySoundFx(clip);

    public void PlaySoundFx(AudioClip clip)
    {
        // The setting is read at each call, so a change counts from the next clip on. PlaySoundUI
        // comes through here too.
        if (_data.MiscModel.data.sfxOn) AudioPlayer.Instance.PlaySFX(clip);
    }

    public void PlaySoundClick() => AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_button);
    public void PlaySoundRewardAppear() => AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_wand);
    public void PlaySoundPop() => AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
    public void PlaySoundChestAppear() => AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_chest_opening);
    public void PlayCurrencyAppear() => PlaySoundRewardAppear();
    public void PlayCurrencyCollect() => PlaySoundPop();

    // A desktop does not vibrate.
    public bool CanVibrate => false;
    public void PlayVibrationClick() { }
    public void PlayVibrateHeavy() { }

    public bool TryGetLocalizationFromKey(string pKey, out string pValue)
    {
        pValue = LocalizationLiveOps.Get(pKey);
        // An empty text counts as not found, and the caller then gets false together with that
        // empty text.
        return pValue.Length > 0;
    }

    /// <summary>
    /// The event is static and keeps the callback's target alive until it is deregistered.
    /// Deregistering needs an equal delegate: a second lambda with the same body would remove
    /// nothing.
    /// </summary>
    public void RegisterOnLanguageChanged(Action callback) => LocalizationLiveOps.OnLanguageChanged += callback;
    public void DeregisterOnLanguageChanged(Action callback) => LocalizationLiveOps.OnLanguageChanged -= callback;

    /// <summary>The game does not announce a tester's time offset: countdowns notice it at their next check.</summary>
    public void RegisterOnCheatTimeChanged(Action callback) { }

    /// <summary>
    /// Grants before showing, so the rewards are stored even when there is no home panel to open
    /// the popup. The returned task is already complete and does not stand for the popup being
    /// closed.
    /// </summary>
    public Task ClaimReward(IReadOnlyList<IGameRewardData> rewards, Transform? pTransform, string placement, bool isSaveToServerNow)
    {
        Grant(rewards, placement);
        ShowRewardPopup(rewards);
        return Task.CompletedTask;
    }

    /// <summary>This game has no chest ceremony for modules, and grants nothing here.</summary>
    public Task ClaimRewardChest(IReadOnlyList<IGameRewardData> rewards, string placement, bool isSaveToServerNow) => Task.CompletedTask;

    public void CollectRewardData(IReadOnlyList<IGameRewardData> pData, Transform? pTransform, string pPlacement, bool isSaveToServerNow)
    {
        // What flies or refreshes below is the rows that the claim returned, not the list that the
        // module asked for.
        var granted = Grant(pData, pPlacement);
        // The flight needs both a start point and a flight manager. If either is missing, the
        // counters are refreshed at once instead.
        if (pTransform != null && TweenFXManager.Instance is { } flights) flights.TweenRewards(granted, pTransform);
        else RefreshCounters(granted);
    }

    /// <summary>
    /// Only displays the rewards. With no home panel the call does nothing.
    /// </summary>
    public void ShowRewardPopup(IReadOnlyList<IGameRewardData> rewards) => HomeUIRoot.PanelHome?.ShowPopupReward(rewards.ToRewardConfigs());

    /// <summary>
    /// Only animates, as the rewards are not granted here; a module that calls this must have them
    /// stored by another call.
    /// </summary>
    public void FlyRewards(IReadOnlyList<IGameRewardData> rewards, Transform from) =>
        TweenFXManager.Instance?.TweenRewards(rewards.ToRewardConfigs(), from);

    /// <summary>One write takes the rewards to the disk, together with what the module has stored before this call.</summary>
    private RewardConfig[] Grant(IReadOnlyList<IGameRewardData> rewards, string placement)
    {
        // Converted outside the transaction, so a failure in the conversion leaves before Transact
        // is entered.
        var rows = rewards.ToRewardConfigs();
        return _data.Transact(() => _data.DataCollection.reward.ClaimRewards(placement, Constant.PLACEMENT_GROUP_EVENT, rows));
    }

    private static void RefreshCounters(RewardConfig[] granted)
    {
        // Each row raises its own event, so two rows of the same currency refresh its counter
        // twice.
        foreach (var row in granted)
        {
            // Maps a reward row to the counter that shows it. A raised maximum of lives and a
            // timed unlimited supply both lead to c_Live, while an unlimited supply of something
            // else falls to null. For a currency row the id is itself the IDs.Currency value, so
            // the cast is enough. Null means that no counter is refreshed.
            IDs.Currency? counter = row switch
            {
                { type: IDs.RwType.r_MaxLive } or { type: IDs.RwType.r_InfDuration, id: IDs.inf_Live } => IDs.Currency.c_Live,
                { type: IDs.RwType.r_Currency } => (IDs.Currency)row.id,
                _ => null,
            };
            if (counter is { } currency) EventDispatcher.Raise(new RefreshCurrencyViewEvent([currency]));
        }
    }

    // The modules' reports as the game's own analytics record. The tracker fills in config_id.

    public void ViewEvent(
        string pNameLiveOps, int pAttemptNum, int pQualified, EventLiveOps.VIEW_FROM pViewFrom, int pConfigId, int pPoolId) =>
        Tracker.LogEventLiveOps(Record(GameAction._impression, pNameLiveOps, pAttemptNum) with
        {
            is_qualified = pQualified,
            view_from = $"{pViewFrom}",
        });

    /// <summary>
    /// A join is logged with its action and event name alone; the attempt number is not passed on.
    /// </summary>
    public void JoinEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId) =>
        Tracker.LogEventLiveOps(new() { action_name = GameAction._joined, event_liveops_name = pNameLiveOps });

    public void ClaimRewardEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime) =>
        Tracker.LogEventLiveOps(Record(GameAction._claim_reward, pNameLiveOps, pAttemptNum,
            new(pPlacement, pPlacementId, pPlacementName, pEventDuration, pProgressTime)));

    /// <summary>
    /// All the work sits inside the callback, so Guard.Run covers building the record as well as
    /// logging it. The milestone travels as text in value: milestone 3 is sent as "3".
    /// </summary>
    public void CompletedMilestoneEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime,
        int pMilestone) =>
        Guard.Run(() =>
        {
            var moment = new EventMoment(pPlacement, pPlacementId, pPlacementName, pEventDuration, pProgressTime);
            var record = Record(GameAction._completed_milestone, pNameLiveOps, pAttemptNum, moment);
            Tracker.LogEventLiveOps(record with { value = $"{pMilestone}" });
        });

    public void InOutPointEvent(EventLiveOps.ACTION_NAME pActionName, string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        string pPlacement, int pEventDuration, int pProgressTime, string pType, int pValue)
    {
        // Other actions leave here and log nothing. That makes the two-way choice below complete:
        // what is not _in can only be _out.
        if (pActionName is not (EventLiveOps.ACTION_NAME._in or EventLiveOps.ACTION_NAME._out)) return;
        var action = pActionName == EventLiveOps.ACTION_NAME._in ? GameAction._in : GameAction._out;
        // Starts from the short Record, since the placement arrives here as plain text and not as
        // an EventMoment. A gain of 5 points becomes action _in with value "5".
        Guard.Run(() => Tracker.LogEventLiveOps(Record(action, pNameLiveOps, pAttemptNum) with
        {
            placement = pPlacement,
            type = pType,
            value = $"{pValue}",
            event_duration = $"{pEventDuration}",
            progress_time = $"{pProgressTime}",
        }));
    }

    // The game's analytics have no actions for these.

    public void EligibleForRewardEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime)
    {
    }

    public void CompletedTaskEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime)
    {
    }

    public void OnChangeRankEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime)
    {
    }

    /// <summary>
    /// The common base of the reports that carry an attempt number. Fields not set here keep their
    /// defaults until a caller adds them using a with expression.
    /// </summary>
    private static Feature_EVENTS_TRACK Record(GameAction action, string name, int attempt) =>
        new() { action_name = action, event_liveops_name = name, attempt_number = $"{attempt}" };

    /// <summary>
    /// Extends the short overload with the place and time of the report. An empty placement id is
    /// replaced by the placement name: id "" and name "shop" give "shop", while id "7" stays "7".
    /// The id must not be null, because its Length is read.
    /// </summary>
    private static Feature_EVENTS_TRACK Record(GameAction action, string name, int attempt, EventMoment moment) =>
        Record(action, name, attempt) with
        {
            placement = $"{moment.pPlacement}",
            placement_id = moment.pPlacementId.Length > 0 ? moment.pPlacementId : moment.pPlacementName,
            event_duration = $"{moment.pEventDuration}",
            progress_time = $"{moment.pProgressTime}",
        };
}
