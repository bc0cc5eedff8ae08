/*
 * Runs live events against services and records that do as little as their interfaces allow. A
 * test registers its doubles with ServiceRegistry, drives the game through a SmallHost that lives
 * as long as the test, and then reads what a double has kept: the overlay its latest step, the
 * reports their lines, the record its end date. A double has to be registered before the action
 * that should reach it. The last test builds its own service on top of the host.
 */
namespace OrlexiaTests;

/// <summary>Services and records that have only what a module cannot do without.</summary>
public sealed class PlainServiceTests : IDisposable
{
    private readonly SmallHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void TheLessonIsPlayedOnAnyOverlay()
    {
        var overlay = new PlainOverlay();
        ServiceRegistry.Register<ITutorialService>(overlay);
        ServiceRegistry.Register<IOrlexiaLocalizationService>(new PlainFeedback());
        _host.WinLevel();
        _host.Cauldron.StartEvent();
        for (var step = 0; step < 4; step++)
        {
            // The wait ends once the game has handed its next step to SetupPopupTutorial, which
            // fills Step.
            _host.App.RunUntil(() => overlay.Step != null, what: $"step {step}");
            var taps = overlay.Step!.onClicked;
            // Step is cleared before the taps, because a tap may already set up the next step.
            // Clearing it afterwards could wipe that data and leave the next wait without an end.
            overlay.Step = null;
            foreach (var tap in taps)
            {
                _host.App.Run(1);
                tap();
            }
        }
        _host.App.Run(1);
        Assert.Equal([nameof(MagicCauldronPopup), nameof(MagicCauldronPopupStage)], _host.Popups.Open);
    }

    [Fact]
    public void ReportsNameTheRunAndWhatWasReached()
    {
        _host.WinLevel();
        _host.Cauldron.StartEvent();
        // The 3 appears as the config id in the expected lines, followed by a pool id of 1. As the
        // two differ, a swap of these arguments would show.
        _host.Cauldron.PoolIdx = 3;
        var reports = new PlainReports();
        // The run has already started when the tracker is registered, so the list below begins
        // with the view and has no line for joining.
        ServiceRegistry.Register<ILiveOpsEventTracking>(reports);
        _host.Cauldron.TrackView(EventLiveOps.VIEW_FROM._home);
        _host.WinLevel();
        _host.Cauldron.Solve();
        _host.Cauldron.CollectReward();
        // Whole lines are compared, so the order of the reports counts as well as their values.
        // The win shows as "_in" with 4 elixir. The double space stands where the placement name
        // has no text: Join still writes a separator on both sides of it.
        Assert.Equal(
            [
                "view magic_cauldron 1 1 _home 3 1",
                "_in magic_cauldron 1 3 1 level_up 96 12 elixir 4",
                "eligible magic_cauldron 1 3 1 _progression 1  96 12",
                "claim magic_cauldron 1 3 1 _progression 1  96 12",
                "milestone magic_cauldron 1 3 1 _progression 1  96 12 1",
            ],
            reports.Lines);
    }

    [Fact]
    public void AnEventRunsOnARecordThatIsKeptElsewhere()
    {
        // The assets go under the same name that PlainService passes to its base constructor.
        Assets.Register("Plain", static () => new PlainAssets());
        var service = new PlainService(_host);
        service.InitBase(ServiceRegistry.Get<IUpdateListenerService>(), _host, new PlainConfig());
        _host.WinLevel();
        // The won level alone starts this event, as nothing here calls StartEvent. The duration is
        // 32 * 24 = 768 although the record ends after two seconds, so it is not worked out from
        // EndDate.
        Assert.Equal((true, 32 * 24), (service.IsEventStarted, service.GetEventDuration()));
        // Three seconds take the clock past the record's two.
        _host.App.Run(3);
        Assert.True(service.IsEventEnd);
    }

    private sealed class PlainConfig : LiveOpsConfig;
    private sealed class PlainAssets : OrlexAssets;

    /// <summary>
    /// The host is the operation config as well. It comes in through the constructor for this
    /// property, and the test passes it to InitBase too.
    /// </summary>
    private sealed class PlainService(ILiveOpsOperationConfig settings)
        : LiveOpsService<PlainRecord, ILiveOpsOperationConfig, PlainConfig, PlainAssets>("Plain")
    {
        public override ILiveOpsOperationConfig OperationConfig => settings;
    }

    /// <summary>Its runs last two seconds.</summary>
    private sealed class PlainRecord : IDataHandler
    {
        public bool IsActive { get; private set; }
        public bool IsNotConfirmedCompleted => IsActive;
        public DateTime EndDate { get; private set; }
        public int EndAt => (int)EndDate.ToUnixTimeSeconds();
        public void Init(ILiveOpsService liveOpsService) { }
        public void EndEvent() => IsActive = false;
        public void ConfirmEventFinished() { }
        /// <summary>
        /// OnCheckActive sets an end in the present, which makes EndAt positive, and nothing here
        /// sets it back. The record can therefore be activated for one run and refuses a second.
        /// </summary>
        public bool CanBeActivated(int pLevelCurrent, int pLevelUnlock) => EndAt <= 0;
        public bool IsInTimeEvent() => true;
        /// <summary>
        /// Only the end moves to the present moment. IsActive stays as it is until EndEvent clears
        /// it.
        /// </summary>
        public void ForceExpireEvent() => EndDate = DateTimeExtension.Now;

        public bool OnCheckActive(int pLevelCurrent, int pLevelUnlock)
        {
            // Both levels are ignored: a call starts a run from now, and a repeated call would
            // push the end further away.
            EndDate = DateTimeExtension.Now.AddSeconds(2);
            return IsActive = true;
        }
    }

    /// <summary>
    /// The callbacks are dropped, so a change of language reaches nobody through this object.
    /// </summary>
    private sealed class PlainFeedback : IOrlexiaLocalizationService, IVibrationService
    {
        public void PlayVibrationClick() { }
        public void PlayVibrateHeavy() { }
        public bool TryGetLocalizationFromKey(string pKey, out string pValue) => (pValue = "").Length > 0;
        public void RegisterOnLanguageChanged(Action callback) { }
        public void DeregisterOnLanguageChanged(Action callback) { }
    }

    private sealed class PlainOverlay : ITutorialService
    {
        /// <summary>
        /// Holds the latest step until the test takes it. Hiding the popup leaves it in place, so a
        /// step that was hidden still counts as waiting.
        /// </summary>
        public TutorialData? Step { get; set; }
        public Task ShowPopupTutorial() => Task.CompletedTask;
        public Task ShowPopupTutorial(TutorialSpriteOverrideConfig? config) => Task.CompletedTask;
        public void HidePopupTutorial() { }
        public void SetupPopupTutorial(TutorialData data) => Step = data;
        public void TemporaryHidePopup(bool isHide) { }
        /// <summary>
        /// There is no animation to hand back, so callers have to cope with null.
        /// </summary>
        public Tween? DOTemporaryHidePopup(bool isHide, float duration) => null;
        public Task FadeDimBackground(bool pFadeOut, float pDuration) => Task.CompletedTask;
    }

    private sealed class PlainReports : ILiveOpsEventTracking
    {
        public readonly List<string> Lines = [];

        public void ViewEvent(
            string pNameLiveOps, int pAttemptNum, int pQualified, EventLiveOps.VIEW_FROM pViewFrom, int pConfigId, int pPoolId) =>
            Note("view", pNameLiveOps, pAttemptNum, pQualified, pViewFrom, pConfigId, pPoolId);

        public void JoinEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId) =>
            Note("join", pNameLiveOps, pAttemptNum, pConfigId, pPoolId);

        public void EligibleForRewardEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
            EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime) =>
            Note("eligible", pNameLiveOps, pAttemptNum, pConfigId, pPoolId, pPlacement, pPlacementId, pPlacementName, pEventDuration,
                pProgressTime);

        public void ClaimRewardEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
            EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime) =>
            Note("claim", pNameLiveOps, pAttemptNum, pConfigId, pPoolId, pPlacement, pPlacementId, pPlacementName, pEventDuration,
                pProgressTime);

        /// <summary>
        /// Leaves no line, so the expected list cannot tell whether a finished task was reported.
        /// The same goes for a change of rank.
        /// </summary>
        public void CompletedTaskEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
            EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime)
        {
        }

        public void CompletedMilestoneEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
            EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime,
            int pMilestone) =>
            Note("milestone", pNameLiveOps, pAttemptNum, pConfigId, pPoolId, pPlacement, pPlacementId, pPlacementName, pEventDuration,
                pProgressTime, pMilestone);

        /// <summary>
        /// The line starts with the action itself instead of a fixed word, which is where "_in"
        /// comes from.
        /// </summary>
        public void InOutPointEvent(EventLiveOps.ACTION_NAME pActionName, string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
            string pPlacement, int pEventDuration, int pProgressTime, string pType, int pValue) =>
            Note(pActionName, pNameLiveOps, pAttemptNum, pConfigId, pPoolId, pPlacement, pEventDuration, pProgressTime, pType, pValue);

        public void OnChangeRankEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
            EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime)
        {
        }

        /// <summary>
        /// Values are written with their ToString, enums by name, and parted by single spaces. The
        /// argument order in the methods above is thus the column order in the expected lines.
        /// </summary>
        private void Note(params object[] values) => Lines.Add(string.Join(' ', values));
    }
}
