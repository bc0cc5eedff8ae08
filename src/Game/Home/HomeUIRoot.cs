using Analytics;
using Pexa;
using Runtime.Manager;

namespace LiveOps.UI;

/// <summary>The home screen: its header, its pages with their tabs, and the panel root for its popups.</summary>
public sealed partial class HomeUIRoot : OnlyOne<HomeUIRoot>
{
    /// <summary>Seconds until the loading cover has opened far enough to show the first flight. It keeps the taps a while longer.</summary>
    private const float CoverTime = .25f;

    /// <summary>Null outside the home scene.</summary>
    public static HomeUIRoot? Instance => Current;
    public static PanelHome? PanelHome => Instance?.m_panelHome;

    private SnapScrollPage.Tab m_currentPage = SnapScrollPage.Tab.Main;
    private int m_waitingFlights;

    public event Action<SnapScrollPage.Tab>? onCurrentPageChanged;

    /// <summary>Frames for screens that list many players.</summary>
    public PoolsContainer<AvatarFrame> avatarFramePool { get; private set; } = null!;

    public TweenFXManager TweenFXManager => flights;
    /// <summary>The pages' scroll view. Tutorials take its direction away while they run, so that nobody swipes.</summary>
    public HorizontalSnapScrollView HomeMenuScrollRect => mainMenuScrollView;
    public bool IsMenuShown => mainMenuScrollView.Owner.ActiveSelf;

    public SnapScrollPage.Tab CurrentPage
    {
        get => m_currentPage;
        private set
        {
            if (m_currentPage == value) return;
            m_currentPage = value;
            onCurrentPageChanged?.Invoke(value);
        }
    }

    protected override void OnAccepted()
    {
        avatarFramePool = new(Owner);
        btnSetting.Clicked += m_panelHome.ShowPanelSetting;
    }

    protected override void OnStart()
    {
        if (!IsAccepted) return;
        if (!DataManager.Instance.RemoteConfig.HasBanner(BannerPlacement.Home)) HideBanner();
        InitMainMenu();
        DataManager.Transitioned.IsSceneReady = true;
        RunMenuStartupSequenceAsync().Forget(ToString());
        AudioPlayer.Instance.PlayMusicById(MusicIDs.Music.music_bg, pLoop: true, pFadeDuration: 5, pVolume: 1);
    }

    private void InitMainMenu()
    {
        foreach (var tab in tabContents)
        {
            tab.toggle.isLocked = tab.content == null;
            tab.toggle.onClickOnLock = static () => MessagesManager.Instance.ShowToast(LocalizationCommon.Coming_soon);
            tab.toggle.Changed += on =>
            {
                if (on) OpenPage(tab.content!);
            };
        }
        mainMenuScrollView.onIndexChanged = _ => TabOf(mainMenuScrollView.FocusedItem)!.toggle.IsOn = true;
        TabOf(PageMain)!.toggle.SetSilently(true);
        mainMenuScrollView.Validate();
        mainMenuScrollView.MoveToItem(PageMain, pImmediately: true);
        RefreshHeader();
    }

    /// <summary>True while rewards wait for the main page, into whose counters they fly.</summary>
    public bool AreFlightsWaiting => m_waitingFlights > 0;

    /// <summary>Shows rewards that were granted already flying into their counters.</summary>
    public async void TweenRewards(RewardConfig[] rewardConfigs, params Transform[] pMoveFrom)
    {
        SetPage(SnapScrollPage.Tab.Main);
        m_waitingFlights++;
        await Frames.Until(() => !this.IsAlive() || !mainMenuScrollView.IsSnapping);
        m_waitingFlights--;
        if (this.IsAlive()) flights.TweenRewards(rewardConfigs, pMoveFrom);
    }

    private TabContent? TabOf(SnapScrollItem? page) => Array.Find(tabContents, t => t.content == page);

    /// <summary>Does nothing when the page is open, or does not exist yet.</summary>
    public void SetPage(SnapScrollPage.Tab tab, bool accessFromIcon = false)
    {
        if (Array.Find(tabContents, t => t.content?.page == tab) is not { toggle.IsOn: false } found) return;
        found.toggle.IsOn = true;
        if (tab == SnapScrollPage.Tab.Shop) found.content!.accessFromCurrencyIcon = accessFromIcon;
    }

    /// <summary>Lifts the coin counter above a popup, or puts it back. Up there it takes no taps, and has no button for them.</summary>
    public void ToggleCoinView(bool enable)
    {
        coinCanvas.OverrideSorting = enable;
        coinView.iconAdd.SetActive(!enable && CurrentPage != SnapScrollPage.Tab.Shop);
        coinView.Owner.GetOrAdd<CanvasGroup>().BlocksPointer = !enable;
    }

    private void OpenPage(SnapScrollPage page)
    {
        CurrentPage = page.page;
        // A page that is being dragged is on its way already.
        if (mainMenuScrollView.FocusedItem != page) mainMenuScrollView.MoveToItem(page);
        RefreshHeader();
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome(page.Name));
    }

    /// <summary>The shop needs only the coins, and no way to itself.</summary>
    private void RefreshHeader()
    {
        var isMain = CurrentPage == SnapScrollPage.Tab.Main;
        coinView.Get<SlidingPart>()!.Show(isMain || CurrentPage == SnapScrollPage.Tab.Shop);
        coinView.iconAdd.SetActive(CurrentPage != SnapScrollPage.Tab.Shop);
        foreach (Component part in (Component[])[liveView, avatarView, btnSetting]) part.Get<SlidingPart>()!.Show(isMain);
    }

    // Flights around the collection bar.

    /// <inheritdoc cref="CollectionTweenComponent.TweenCollectionItem"/>
    public void SpawnCollectionItem(Sprite? pIcon, UiRect pTo, Action? pOnFinished, Func<bool>? endCondition = null) =>
        PageMain.CollectionItemBar.Flights.TweenCollectionItem(pIcon, pTo, pOnFinished, endCondition);

    /// <inheritdoc cref="CollectionTweenComponent.TweenCollectionReward"/>
    public void SpawnCollectionReward(Sprite? pIcon, UiRect pTo, Action? pOnFinished, string displayValue,
        Func<bool>? endCondition = null) =>
        PageMain.CollectionItemBar.Flights.TweenCollectionReward(pIcon, pTo, pOnFinished, displayValue, endCondition);

    /// <inheritdoc cref="TweenFXManager.CloneAndTweenRewardOnWayPoint"/>
    public void SpawnRewardOnWayPoint(SceneObject pOriginal, Transform pMoveFrom, Config.RewardConfig pRw, Action? pOnCompleted)
    {
        flights.CloneAndTweenRewardOnWayPoint(pOriginal, pMoveFrom, pRw, pOnCompleted);
        m_panelHome.FadeInAndOutDimmerOverlay();
    }

    // Home shows a banner only where remote values want one here; the screen makes room for it by itself.

    protected override void OnEnabled() => EventDispatcher.AddListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
    protected override void OnDisabled() => EventDispatcher.RemoveListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);

    /// <summary>Hides the banner as soon as no-ads is granted.</summary>
    private static void OnRewardsClaimedEvent(ClaimRewardsEvent e)
    {
        if (e.rewards.Any(static r => r.type == IDs.RwType.r_NoAds)) HideBanner();
    }

    private static void HideBanner()
    {
        if (ServiceLocator.Global.TryGet<IAdService>(out var ads) && ads.IsBannerShowing) ads.HideBanner();
    }

    // The arrival at home: fly-ins, start popups, tutorials.

    /// <summary>Raised once in a visit, when nothing flies and nothing is open any more.</summary>
    public event Action? onHomeUIIsReady;

    /// <summary>True from the moment the arrival queues its flights.</summary>
    public bool HaveFlyInsBegun { get; private set; }

    /// <summary>False until what was won has flown in and full chests are open.</summary>
    public bool TakesTaps => HaveFlyInsBegun && m_mainMenuGroup.BlocksPointer;

    /// <summary>False until the fly-ins and the start popups are over. Tutorials wait for it.</summary>
    public bool AllowTutorialSequences { get; private set; }

    /// <summary>True once <see cref="onHomeUIIsReady"/> has been raised.</summary>
    public bool IsReady { get; private set; }

    private async Task RunMenuStartupSequenceAsync()
    {
        var level = DataManager.Instance.PlayerData.level;
        Tracker.LogScreen($"Reward Menu {level}");
        await WaitForTweenItemsAsync();
        await Frames.Next(Owner.DestroyToken);
        await UntilIdle();
        await m_panelHome.ShowOnHomeMenuStartPopups();
        await UntilIdle();

        AllowTutorialSequences = true;
        await Frames.Count(2, Owner.DestroyToken);
        await Frames.Until(static () => !TutorialManager.Instance.IsBusy, Owner.DestroyToken);
        await UntilPanelsAreClosed();

        Tracker.LogScreen($"Menu {level}");
        if (DataManager.Transitioned.IsAutoPlayActive) PageMain.OnButtonPlayClicked();
        IsReady = true;
        Guard.Run(() => onHomeUIIsReady?.Invoke(), this);
        m_panelHome.OnHomeUIIsReady();
    }

    /// <summary>
    /// Flies what was won since the last visit to where it counts, and opens full chests. The menu takes no taps meanwhile.
    /// </summary>
    private async Task WaitForTweenItemsAsync()
    {
        await Frames.Seconds(CoverTime, Owner.DestroyToken);
        await Frames.Until(() => PageMain.initialized, Owner.DestroyToken);
        await UntilPanelsAreClosed();
        m_mainMenuGroup.BlocksPointer = false;
        HaveFlyInsBegun = true;
        try
        {
            TweenCounters();
            foreach (var feature in HomeFeatures.All) Guard.Run(() => feature.OnArrival(this), feature);
            await UntilFlightsHaveLanded();
            await OpenFullChest(PageMain.BtnLevelChest);
            await OpenFullChest(PageMain.BtnStarChest);
        }
        finally
        {
            m_mainMenuGroup.BlocksPointer = true;
        }
    }

    private async Task UntilFlightsHaveLanded()
    {
        while (!m_panelHome.Turns.IsIdle)
        {
            if (flights.IsAboutToEnd && !m_panelHome.IsBusy(queueInvolved: true) && !PageMain.CollectionItemBar.Processing)
                (Full(PageMain.BtnLevelChest) ?? Full(PageMain.BtnStarChest))?.Wake();
            await Frames.Next(Owner.DestroyToken);
        }
    }

    private void TweenCounters()
    {
        try
        {
            flights.TweenCoin();
            flights.TweenLive();
            flights.TweenInfLive(null, null, IDs.inf_Live, 0);
            foreach (var booster in Enum.GetValues<IDs.Booster>()) flights.TweenBooster(booster);
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
            coinView.RefreshNow();
            liveView.RefreshNow();
        }
    }

    private Task OpenFullChest(ChestButton? chest)
    {
        Guard.Run(() => Full(chest)?.Get<ChestTweenComponentBase>()?.PlayChestOpenTween(), this);
        return UntilFlightsHaveLanded();
    }

    /// <summary>The chest if it is about to open. One that is out of sight, on another page, waits for a tap.</summary>
    private static ChestButton? Full(ChestButton? chest) => chest is { IsActiveAndEnabled: true, IsAvailable: true } ? chest : null;

    private Task UntilPanelsAreClosed() => Frames.Until(() => !m_panelHome.IsBusy(queueInvolved: true), Owner.DestroyToken);

    private Task UntilIdle() => Frames.Until(() => m_panelHome.Turns.IsIdle, Owner.DestroyToken);
}

/// <summary>The player's own picture in the header. A tap opens the profile.</summary>
public sealed class PlayerAvatar : Component, INeedsRect
{
    private const float Side = 140;

    private readonly JustButton m_btnOpen = new();
    private readonly AvatarView m_avatarView = new();

    public static PlayerAvatar Build()
    {
        var avatar = new PlayerAvatar();
        Ui.Box("Avatar", Side, Side).With([avatar, avatar.m_btnOpen, new Image { Visible = false }, avatar.m_avatarView]);
        return avatar;
    }

    protected override void OnCreated()
    {
        m_btnOpen.Clicked += static () => HomeUIRoot.PanelHome?.Open<PanelEditProfile>();
        EventDispatcher.AddListener<AvatarChangedEvent>(OnAvatarChanged);
        EventDispatcher.AddListener<AvatarFrameChangedEvent>(OnFrameChanged);
        Refresh();
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveListener<AvatarChangedEvent>(OnAvatarChanged);
        EventDispatcher.RemoveListener<AvatarFrameChangedEvent>(OnFrameChanged);
    }

    public void SetAvatar(int frameId, int avatarId) => m_avatarView.SetAvatar(frameId, avatarId);

    private void OnAvatarChanged(AvatarChangedEvent e) => Refresh();
    private void OnFrameChanged(AvatarFrameChangedEvent e) => Refresh();

    private void Refresh()
    {
        var player = DataManager.Instance.PlayerModel;
        SetAvatar(player.AvatarFrame, player.Avatar);
    }
}
