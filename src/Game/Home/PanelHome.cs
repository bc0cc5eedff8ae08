using Analytics;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>
/// Panel root of the home scene: popup stack, queue and dimmer. Each event adds its show operations as extension
/// methods, which lie in the event's folder.
/// </summary>
public sealed class PanelHome : PanelRoot, IPopupRoot
{
    private readonly PopupSetting m_popupSetting = PopupSetting.Build();

    /// <summary>Raised once when the last panel has closed and none waits to follow it; the listeners are then dropped.</summary>
    public event Action? OnAllChildPanelsCleared;

    public PanelHome()
    {
        Turns = new(this);
        Offers = new(this);
        PastRounds = new(this);
    }

    /// <summary>Whatever opens by itself goes there.</summary>
    public override HomeTurns Turns { get; }
    public SpecialOfferPopups Offers { get; }
    internal PastRoundPrizes PastRounds { get; }

    public string PlacementGroup => Constant.PLACEMENT_GROUP_HOME;

    public static SaveDataCollection SaveDataCollection => SaveDataCollection.Instance;
    public static PlayerModel PlayerModel => SaveDataCollection.player;
    public static CompetitionModel CompetitionModel => SaveDataCollection.competition;

    /// <summary>False while the pages are switched off. Event screens that need them behind do not open then.</summary>
    internal static bool IsMenuShown => HomeUIRoot.Instance is { IsMenuShown: true };

    /// <summary>Whether panels that load late must be dropped. Home never asks for that.</summary>
    public bool HomeUIIsDisabled() => false;

    public void ShowPanelSetting()
    {
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome("_settings"));
        PushPanelToTop(m_popupSetting);
    }

    public void ShowPanelBuyLive() => Open<PopupBuyLive>();
    public void ShowPanelStartGame() => Open<PopupStartGame>();

    public T? Open<T>() where T : PanelController => PushPanelToTop(Template<T>());
    public void ToggleCoinView(bool enable) => HomeUIRoot.Instance?.ToggleCoinView(enable);
    public void TweenRewards(RewardConfig[] rewards, params Transform[] from) => HomeUIRoot.Instance?.TweenRewards(rewards, from);

    /// <summary>The template that is registered under its type's name. Throws when there is none.</summary>
    internal static T Template<T>() where T : PanelController =>
        (T?)FindTemplate(typeof(T)) ?? throw new KeyNotFoundException($"No panel is registered as {typeof(T).Name}");

    /// <inheritdoc cref="QueueOrPush{T}(T, bool, bool)"/>
    internal T? QueueOrPush<T>(bool queue, bool onTop = false) where T : PanelController => QueueOrPush(Template<T>(), queue, onTop);

    /// <summary>For the show operations of events, which are called for the player or unasked. Null when a tutorial refuses it.</summary>
    /// <param name="template">The panel or its template.</param>
    /// <param name="queue">Nobody has asked for it, so it waits for its turn.</param>
    /// <param name="onTop">It opens above the open panel, and not in its place until it closes.</param>
    internal T? QueueOrPush<T>(T template, bool queue, bool onTop = false) where T : PanelController =>
        queue ? Turns.Show(template) : onTop ? PushPanelToTop(template) : PushPanel(template, keepCurrentInStack: true);

    /// <summary>Throws: home's panels are opened by its show operations.</summary>
    protected override PanelController? OnReceivedPanelRequest(string panelTypeFullName, object? value) =>
        throw new NotImplementedException($"{nameof(PanelHome)} serves no request for {panelTypeFullName}");

    protected override void OnAnyChildHide(PanelController pPanel)
    {
        base.OnAnyChildHide(pPanel);
        if (TopPanel != null || Turns.HasNext) return;
        var cleared = OnAllChildPanelsCleared;
        OnAllChildPanelsCleared = null;
        cleared?.Invoke();
    }

    /// <summary>Darkens the screen for a second behind a flying reward, then fades. Needs a popup to have been open before.</summary>
    public void FadeInAndOutDimmerOverlay()
    {
        if (!m_dimmerOverlay.IsAlive()) return;
        var dimmer = m_dimmerOverlay.Owner;
        var image = dimmer.Get<Image>()!;
        Tween.KillAll(dimmer);
        dimmer.SetActive(true);
        image.SetAlpha(.9f);
        image.TweenFade(0, 1).SetDelay(1).SetUnscaled().SetTarget(dimmer).OnComplete(ToggleDimmerOverlay);
    }

    // What happens on each arrival at home, in its fixed order.

    protected override void OnCreated()
    {
        base.OnCreated();
        Owner.Add(Turns.TapCatcher);
        EachFeature(feature => feature.OnHomeCreated(this));
    }

    protected override void OnStart()
    {
        base.OnStart();
        IapDeliveryService.Instance.onDelayedRewardsQueued += TryShowDelayedIapRewards;
        Guard.Run(Offers.Start, this);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        PastRounds.OnFrame();
        Turns.OnFrame();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        IapDeliveryService.Instance.onDelayedRewardsQueued -= TryShowDelayedIapRewards;
        Offers.Stop();
        EachFeature(feature => feature.OnHomeLeft(this));
    }

    /// <summary>Queues the popups that are due unasked, each by its own rule. One that fails is logged and the next still comes.</summary>
    public async Task ShowOnHomeMenuStartPopups()
    {
        Guard.Run(TryShowDelayedIapRewards, this);
        // The purchases have the same popup: prizes that came at once would replace them unseen.
        Guard.Run(() => Follow(() => PastRounds.Pay(), overFlights: true), this);
        DataManager.Transitioned.NumberOfTimesReturnedToMainMenu++;
        if (DataManager.Transitioned.IsAutoPlayActive) return;
        if (AreOffersDue()) await Offers.QueueSpecialOffers();
        EachFeature(feature => feature.QueueStartPopup(this));
        await Frames.Next(Owner.DestroyToken);
    }

    /// <summary>Called when the arrival is over: nothing flies and nothing is open.</summary>
    public void OnHomeUIIsReady() => EachFeature(feature => feature.OnHomeReady(this));

    /// <summary>
    /// From the second session of a day on, offers are due at every arrival. In the first, the remote pace "L_N" decides: right
    /// after level L, and from then on at every Nth arrival.
    /// </summary>
    public static bool AreOffersDue()
    {
        if (SaveDataCollection.session.SessionsDaily >= 2) return true;
        var (quietLevels, arrivals) = DataManager.Instance.RemoteConfig.ShowMenuIAPPopUpConfig;
        var level = PlayerModel.Level;
        return level == quietLevels + 1 || (level > quietLevels && DataManager.Transitioned.NumberOfTimesReturnedToMainMenu >= arrivals);
    }

    /// <summary>Shows goods that the ledger granted while no screen was waiting for them.</summary>
    public void TryShowDelayedIapRewards()
    {
        if (!IapDeliveryService.Instance.HasDelayedDelivery) return;
        var rewards = IapDeliveryService.Instance.ConsumeDelayedDelivery();
        MessagesManager.Instance.ShowToast(LocalizationCommon.msg_purchase_pending_success);
        if (rewards.Length > 0) ShowPopupReward(rewards);
        EventDispatcher.Raise(new RefreshCurrencyViewEvent([IDs.Currency.c_Live])); // no flight brings those of the pass
    }

    private static void EachFeature(Action<HomeFeature> act)
    {
        foreach (var feature in HomeFeatures.All) Guard.Run(() => act(feature), feature);
    }

    // While a tutorial chain runs, only the panels that it has named may open.

    private readonly List<string> m_panelTutorials = [];

    internal static bool IsChainRunning => TutorialsManager.Instance is { Running: true };

    /// <summary>Lets panels open during a tutorial chain, by the names of their types.</summary>
    public void AddTutorialPanels(params string[] names)
    {
        foreach (var name in names)
            if (!m_panelTutorials.Contains(name)) m_panelTutorials.Add(name);
    }

    public void RemoveTutorialPanels(params string[] names)
    {
        foreach (var name in names) m_panelTutorials.Remove(name);
    }

    protected override bool MayOpen(PanelController panel) => !IsChainRunning || m_panelTutorials.Contains(panel.GetType().Name);

    /// <summary>Null when a running tutorial chain refuses the panel.</summary>
    public override T? PushPanelToTop<T>(T? pPanel, bool hidePusher = false) where T : class =>
        pPanel != null && MayOpen(pPanel) ? base.PushPanelToTop(pPanel, hidePusher) : null;

    // Each of these presents rewards that the caller has granted and saved. When a tutorial refuses the popup, the rewards fly into their
    // counters at once, and the answer is null.

    /// <param name="pRewards">The granted rows.</param>
    /// <param name="pOnClaim">Runs once, when the popup is dismissed, given other rewards or refused.</param>
    /// <param name="pOccasion">What they were won in, if the player cannot know.</param>
    public PopupReward? ShowPopupReward(RewardConfig[] pRewards, Action? pOnClaim = null, string pOccasion = "")
    {
        var popup = OpenFor<PopupReward>(pRewards);
        popup?.Init(pRewards, pOnClaim, pOccasion);
        if (popup == null) pOnClaim?.Invoke();
        return popup;
    }

    /// <param name="pRewards">What the chest holds.</param>
    /// <param name="type">Its look, and the placement of its video.</param>
    /// <param name="placement">The screen's name in reports; empty for none.</param>
    /// <param name="from">Where the rewards fly from when the popup is refused; the middle of the screen by default.</param>
    public PopupRewardChest? ShowPopupRewardGift(
        RewardConfig[] pRewards, ChestType type = ChestType.DefaultGift, string placement = "", Transform? from = null) =>
        ShowChest<PopupRewardChest>(pRewards, type, placement, from);

    public PopupRewardFlyIn? ShowPopupRewardFlyIn(RewardConfig[] pRewards, Transform?[]? pFrom, string pTitle)
    {
        var popup = OpenFor<PopupRewardFlyIn>(pRewards, pFrom?.FirstOrDefault());
        popup?.Init(pRewards, pFrom, pTitle);
        return popup;
    }

    public PopupRewardFlyIn? ShowPopupRewardFlyIn(RewardConfig[] pRewards, Transform? pFrom, string pTitle) =>
        ShowPopupRewardFlyIn(pRewards, pFrom == null ? null : [pFrom], pTitle);

    /// <summary>Closes all panels, and shows a chest for the first place only.</summary>
    public PopupRewardChest? ShowPopupRewardChest(int pRank, ChestType stage, RewardConfig[] pRewards)
    {
        PopAllPanels();
        return pRank == 1 ? ShowPopupRewardGift(pRewards, stage) : null;
    }

    /// <summary>Opens one of the kinds of chest popup.</summary>
    public T? ShowChest<T>(RewardConfig[] rewards, ChestType type, string placement, Transform? from = null) where T : PopupRewardChest
    {
        var popup = OpenFor<T>(rewards, from);
        popup?.Init(rewards, type, placement);
        return popup;
    }

    private T? OpenFor<T>(RewardConfig[] rewards, Transform? from = null) where T : RewardPopupBase
    {
        var popup = Open<T>();
        if (popup == null) TweenRewards(rewards, from ?? Transform);
        return popup;
    }

    /// <summary>Closes all panels, so that a rank's prize is shown alone. Returns false, and closes nothing, without a prize.</summary>
    internal bool MakeRoomForRankPrize(int rank, [NotNullWhen(true)] RewardConfig[]? rewards)
    {
        if (rewards is not { Length: > 0 }) return false;
        Log.Info("ChestType: " + rank);
        PopAllPanels();
        return true;
    }

    /// <summary>
    /// Shows what follows a panel or a tap by itself: at once, or when a purchase that has arrived meanwhile was seen and has landed.
    /// Taps reach nothing while it lands, or they would open something else first.
    /// </summary>
    /// <param name="show">Opens what follows.</param>
    /// <param name="overFlights">Whatever flies already, without such a purchase, is not waited for.</param>
    internal void Follow(Action show, bool overFlights = false)
    {
        if (TopPanel is RewardPopupBase || (!overFlights && HomeTurns.IsAnythingFlying)) ShowLater().Forget(ToString());
        else show();

        async Task ShowLater()
        {
            do
            {
                await Frames.Until(() => TopPanel is not RewardPopupBase, Owner.DestroyToken);
                Turns.KeepFor(IsLanding, isAskedFor: true);
                await Frames.Until(() => !IsLanding(), Owner.DestroyToken);
            }
            while (TopPanel is RewardPopupBase); // another purchase
            show();
        }

        bool IsLanding() => TopPanel is not RewardPopupBase && HomeTurns.IsAnythingFlying;
    }

    // Contests that show the player among others first ask for a name.

    /// <summary>
    /// Runs <paramref name="show"/> as soon as the player has a name. Returns what it shows, or the dialog that asks for the name;
    /// closing that without one shows nothing.
    /// </summary>
    internal PanelController? WithUserName(Func<PanelController?> show)
    {
        if (HasUserName) return show();
        if (Open<PopupEditUserName>() is not { } dialog) return null;
        m_blockQueue = true;
        dialog.onDidHide = () =>
        {
            dialog.onDidHide = null;
            m_blockQueue = false;
            if (HasUserName) Follow(() => show());
        };
        return dialog;
    }

    private static bool HasUserName => !string.IsNullOrEmpty(PlayerModel.UserName);
}
