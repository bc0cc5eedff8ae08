using Analytics;

namespace LiveOps.UI;

/// <summary>The home screen: its header, its pages with their tabs, and the panel root for its popups.</summary>
public sealed partial class HomeUIRoot : OnlyOne<HomeUIRoot>
{
    /// <summary>Null outside the home scene.</summary>
    public static HomeUIRoot? Instance => Current;
    public static PanelHome? PanelHome => Instance?.m_panelHome;

    private SnapScrollPage.Tab m_currentPage = SnapScrollPage.Tab.Main;

    public event Action<SnapScrollPage.Tab>? onCurrentPageChanged;

    /// <summary>Frames for screens that list many players.</summary>
    public PoolsContainer<AvatarFrame> avatarFramePool { get; private set; } = null!;

    public TweenFXManager TweenFXManager => flights;
    /// <summary>The pages' scroll view. Tutorials switch it off while they run.</summary>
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

    /// <summary>Shows rewards that were granted already flying into their counters.</summary>
    public async void TweenRewards(RewardConfig[] rewardConfigs, params Transform[] pMoveFrom)
    {
        SetPage(SnapScrollPage.Tab.Main);
        await Frames.Until(() => !mainMenuScrollView.IsSnapping);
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

    /// <summary>Lifts the coin counter above the popup that asks for coins, or puts it back. Up there it takes no taps.</summary>
    public void ToggleCoinView(bool enable)
    {
        coinCanvas.OverrideSorting = enable;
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
}
