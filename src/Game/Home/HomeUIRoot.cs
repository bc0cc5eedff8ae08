using Analytics;
using LiveOps.Config;
using LiveOps.Data;
using Runtime;

namespace LiveOps.UI;

/// <summary>The home screen: its header, its pages with their tabs, and the ground for its popups.</summary>
public sealed partial class HomeUIRoot : Component
{
    /// <summary>None outside the home scene.</summary>
    public static HomeUIRoot? Instance { get; private set; }
    public static PanelHome? PanelHome => Instance?.m_panelHome;

    public SnapScrollPage.Tab CurrentPage { get; private set; } = SnapScrollPage.Tab.Main;

    protected override void OnCreated()
    {
        Instance = this;
        btnSetting.Clicked += m_panelHome.ShowPanelSetting;
    }

    protected override void OnDestroyed() => Instance = null;

    protected override void OnStart()
    {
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
            tab.toggle.onClickOnLock = static () => MessagesManager.Instance.ShowToast(LocalizationCommon.Get(LocalizationCommon.Coming_soon));
            tab.toggle.Changed += on =>
            {
                if (on) OpenPage(tab.content!);
            };
        }
        mainMenuScrollView.onIndexChanged = _ => TabOf(mainMenuScrollView.FocusedItem)!.toggle.IsOn = true;
        TabOf(_pageMain)!.toggle.SetSilently(true);
        mainMenuScrollView.Validate();
        mainMenuScrollView.MoveToItem(_pageMain, pImmediately: true);
        RefreshHeader();
    }

    /// <summary>Shows rewards that were granted already flying into their counters.</summary>
    public async void TweenRewards(RewardConfig[] rewards, Transform from)
    {
        SetPage(SnapScrollPage.Tab.Main);
        await Frames.Until(() => !mainMenuScrollView.IsSnapping);
        if (this.IsAlive()) _flights.TweenRewards(rewards, from);
    }

    private TabContent? TabOf(SnapScrollItem? page) => Array.Find(tabContents, t => t.content == page);

    /// <summary>Does nothing when the page is open, or does not exist yet.</summary>
    public void SetPage(SnapScrollPage.Tab tab)
    {
        if (Array.Find(tabContents, t => t.content?.page == tab) is { } found) found.toggle.IsOn = true;
    }

    private void OpenPage(SnapScrollPage page)
    {
        CurrentPage = page.page;
        // A page under the finger is on its way already.
        if (mainMenuScrollView.FocusedItem != page) mainMenuScrollView.MoveToItem(page);
        RefreshHeader();
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome(page.Name));
    }

    private void RefreshHeader()
    {
        var isMain = CurrentPage == SnapScrollPage.Tab.Main;
        coinView.SetActive(isMain || CurrentPage == SnapScrollPage.Tab.Shop);
        coinView.iconAdd.SetActive(isMain);
        liveView.SetActive(isMain);
        avatarView.SetActive(isMain);
        btnSetting.SetActive(isMain);
    }
}
