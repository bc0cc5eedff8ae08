using System.Globalization;

namespace LiveOps.UI;

/// <summary>The ranking page of home: the weekly contest, and the world's and the country's players by level.</summary>
public sealed partial class PageLeaderboard : SnapScrollPage
{
    private const float SecondsBetweenRows = .1f;
    private const float ClimbDelay = 1.3f;
    private const float ClimbSeconds = .8f;

    private bool m_initialized;
    private bool m_showing;
    /// <summary>The rows between which the player is about to climb in the weekly contest.</summary>
    private (int From, int To)? m_climb;
    /// <summary>The player in the world's list, or below its end.</summary>
    private LeaderboardRecordData? m_myRecord;
    private List<LeaderboardRecordData>? m_globalLeaderboardRecords;
    private List<LeaderboardRecordData>? m_countryLeaderboardRecords;
    private List<LeaderboardRecordData> m_records = [];
    /// <summary>The player's place in <see cref="m_records"/>; -1 when the list ends before it.</summary>
    private int m_myIndex = -1;
    private bool m_fetching;
    private bool m_fetched;

    private readonly List<LeaderboardRecordScrollItem> m_weeklyRecordScrollItems = [];
    private List<LeaderboardRecordData> m_weeklyLeaderboardRecords = [];

    /// <summary>Room for a banner; null in layouts that leave that to the screen's safe area, as the shipped one does.</summary>
    public SceneObject? m_bannerSlot { get; set; }

    public override Tab page => Tab.Leaderboard;
    /// <summary>False while the pages only glide past this one, and while a drag has not come half way.</summary>
    private bool IsVisited => m_showing && HomeUIRoot.Instance?.CurrentPage == page;
    public static PlayerModel PlayerModel => DataManager.Instance.PlayerModel;
    public static CompetitionModel CompetitionModel => DataManager.Instance.CompetitionModel;

    /// <summary>The English name of a country; "Region" for a code that is unknown, empty or null.</summary>
    public static string GetCountryNameByCode(string? isoCode)
    {
        try { return isoCode is { Length: 2 } ? new RegionInfo(isoCode).EnglishName : "Region"; }
        catch (ArgumentException) { return "Region"; }
    }

    /// <summary>Without a network nothing is fetched. The page tries again when it is next turned to.</summary>
    public override void Show()
    {
        if (m_showing) return;
        m_showing = true;
        base.Show();
        if (!CompetitionModel.IsLeaderboardEnabled) ShowOnly(m_comingSoon);
        else if (!WebRequestHelper.IsOnline) DisplayConnectionError(LocalizationCommon.Get(LocalizationCommon.Require_internet_connection));
        else if (CompetitionModel.IsLeaderboardUnlocked) ShowStandings();
        else DisplayConnectionError(LocalizationCommon.Get(LocalizationCommon.Unlock_at_level_x, CompetitionModel.LeaderboardUnlockLevel));
    }

    public override void Hide()
    {
        base.Hide();
        m_showing = false;
        DropClimb();
    }

    /// <summary>Says why there are no standings.</summary>
    public void DisplayConnectionError(string message)
    {
        ShowOnly(m_unavailable);
        m_txtError.Text = message;
    }

    public void ToggleBannerSlot(bool show) => m_bannerSlot?.SetActive(show);

    protected override void OnStart() => HomeUIRoot.Instance?.onCurrentPageChanged += _ => PlayWaitingClimbs();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<WeeklyContestChangedEvent>(OnWeeklyContestChanged);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<WeeklyContestChangedEvent>(OnWeeklyContestChanged);
    }

    private void ShowStandings()
    {
        if (!m_initialized)
        {
            InitWeeklyContest();
            InitGlobalLeaderboard();
            m_initialized = true;
        }
        ShowOnly(m_fetched ? m_available : m_loading);
        if (m_tabWeeklyLb.IsOn) RefreshWeeklyContest();
        ShowWeeklyBadge();
        if (m_fetched) FetchLeaderboards();
        else this.After(0, FetchLeaderboards); // the first fetch makes all bots, and this frame has made the rows
    }

    /// <summary>A drag brings the page into view before it is the current one.</summary>
    private void PlayWaitingClimbs()
    {
        PlayClimb();
        PlayWorldMove();
    }

    private void ShowOnly(SceneObject state)
    {
        ReadOnlySpan<SceneObject> states = [m_available, m_unavailable, m_loading, m_comingSoon];
        foreach (var each in states) each.SetActive(each == state);
    }

    // The players' tab: one recycling list for the world and the country, and the own row pinned while it is out of view.

    public void FetchLeaderboards()
    {
        if (m_fetching) return;
        m_fetching = true;
        CompetitionModel.GetAllLeaderboardRecords(OnLeaderboardsFetched);
    }

    /// <summary>Shows the world's list at a rank; below 1, at the player's.</summary>
    public void RefreshWorldLeaderboard(int scrollToRank) => ShowList(m_globalLeaderboardRecords, scrollToRank);

    public void RefreshCountryLeaderboard() => ShowList(m_countryLeaderboardRecords, scrollToRank: -1);

    /// <summary>The nearest record for an index outside the list; null while the list is empty.</summary>
    public LeaderboardRecordData? GetGlobalLeaderboardRecord(int index) =>
        m_records.ElementAtOrDefault(Math.Max(Math.Min(index, m_records.Count - 1), 0));

    public void OnGlobalScrollViewChanged()
    {
        if (!m_showing || m_globalLbScrollView.IsAnimating) return;
        m_myLeaderboardRecordView.SetActive(m_globalLbScrollView.FindItem(m_myIndex) is not { visible: true });
    }

    /// <summary>Brings up the buttons that jump to the ends of the list, as scrolling does, or takes them away.</summary>
    public void ShowButtonTopBottom(bool show)
    {
        Log.Info($"ShowButtonTopBottom {show}");
        if (show) m_scrollButtons.Show();
        else m_scrollButtons.HideImmediate();
    }

    private void InitGlobalLeaderboard()
    {
        LeaderboardRecordScrollItem.Bind(m_globalLbScrollView, GetGlobalLeaderboardRecord);
        m_globalLbScrollView.onContentUpdated += OnGlobalScrollViewChanged;
        m_globalLbScrollView.onAnimationCompleted += OnGlobalScrollViewChanged;
        m_globalLbScrollView.onAnimationStarted += () => m_myLeaderboardRecordView.SetActive(false);
        m_tabPlayers.Changed += RefreshChosenList;
        m_tabWorldLb.Changed += RefreshChosenList;
        m_tabCountryLb.Changed += RefreshChosenList;
        m_tabCountryLb.Changed += LeaveWorldMove;
        m_tabWeeklyLb.Changed += LeaveWorldMove;
    }

    private void RefreshChosenList(bool tabIsOn)
    {
        if (!tabIsOn) return;
        if (m_tabCountryLb.IsOn) RefreshCountryLeaderboard();
        else RefreshWorldLeaderboard(-1);
    }

    private void OnLeaderboardsFetched(List<LeaderboardRecordData>? world, List<LeaderboardRecordData>? country,
        LeaderboardRecordData? mine)
    {
        m_fetching = false;
        if (!this.IsAlive() || mine == null) return;
        m_globalLeaderboardRecords = world;
        m_countryLeaderboardRecords = country;
        m_myRecord = mine;
        m_txtRegionName.Text = GetCountryNameByCode(DataManager.Instance.MiscModel.Country);
        if (m_fetched) ShowLists();
        else this.After(0, ShowLists); // the first fetch has made all bots, which is work enough for a frame
    }

    private void ShowLists()
    {
        m_fetched = true;
        ShowOnly(m_available);
        if (HasMoved)
        {
            m_tabPlayers.IsOn = true;
            m_tabWorldLb.IsOn = true;
            RefreshWorldLeaderboard(CompetitionModel.data.prevWorldRank);
            PlayWorldMove();
            return;
        }
        KeepWorldRank();
        RefreshChosenList(m_tabPlayers.IsOn);
    }

    /// <summary>True until the player has seen the move to the present place.</summary>
    private bool HasMoved => m_fetched && CompetitionModel.data.prevWorldRank is >= 1 and var seen && seen != m_myRecord!.Rank;

    private void KeepWorldRank()
    {
        CompetitionModel.data.prevWorldRank = m_myRecord!.Rank;
        DataManager.Instance.Save(now: false);
    }

    private void PlayWorldMove()
    {
        if (!IsVisited || !HasMoved || m_globalLbScrollView.IsAnimating) return;
        var fromRank = CompetitionModel.data.prevWorldRank;
        var before = m_myRecord!.AtRank(fromRank);
        // A player who has just entered the list sets off from its last row.
        var from = Math.Min(fromRank, m_globalLbScrollView.total) - 1;
        m_globalLbScrollView.QueueAnimateItemMove(
            from, m_myRecord.Rank - 1, clone => clone.Get<LeaderboardRecordScrollItem>()?.SetData(before), EndWorldMove);
    }

    /// <summary>One that was left before its end is shown again.</summary>
    private void EndWorldMove()
    {
        if (!IsVisited) return;
        KeepWorldRank();
        Runtime.AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_order_complete);
    }

    /// <summary>Whoever turns to another list during the move has seen enough of it.</summary>
    private void LeaveWorldMove(bool tabIsOn)
    {
        if (tabIsOn && HasMoved) KeepWorldRank();
    }

    private void ShowList(List<LeaderboardRecordData>? records, int scrollToRank)
    {
        if (records == null || m_myRecord == null) return;
        m_records = records;
        for (var i = 0; i < records.Count; i++) records[i].Rank = i + 1;
        m_myIndex = records.FindIndex(static record => record.IsMyRecord);
        var mine = m_myIndex >= 0 ? records[m_myIndex] : m_myRecord;
        mine.Name = PlayerModel.UserName;
        mine.Avatar = PlayerModel.Avatar;
        mine.AvatarFrame = PlayerModel.AvatarFrame;
        m_myLeaderboardRecordView.SetActive(false);
        m_myLeaderboardRecordView.SetData(mine);

        var count = Math.Min(records.Count, CompetitionModel.LIMIT_GLOBAL_RECORDS);
        m_globalLbScrollView.StopAnimateItemMove();
        m_globalLbScrollView.Init(count, pForce: true, startIndex: (scrollToRank >= 1 ? scrollToRank : mine.Rank) - 1);
    }

    // The weekly tab: podium, ten rows, the time left, and in the end the claim.

    private static WeeklyContestData Contest => CompetitionModel.data.weeklyContest;

    public void RefreshWeeklyContest()
    {
        if (CompetitionModel.GetWeeklyContestRecords() is not ({ } mine, { } records)) return;
        m_weeklyLeaderboardRecords = records;
        foreach (var (index, podium) in m_top3RecordViews.Index()) podium.SetData(records.ElementAtOrDefault(index));

        var hasEnded = Contest.HasEnded;
        m_clock.SetActive(!hasEnded);
        m_finishedClock.SetActive(hasEnded);
        m_claimBar.SetActive(hasEnded);
        var hasPrize = CompetitionModel.GetWeeklyContestRewards() != null;
        m_btnClaimWeekly.Localize(hasPrize ? LocalizationCommon.Claim : LocalizationCommon.Continue);
        m_weeklyScroll.FillHeight(BarHeight + (hasEnded ? ClaimBarHeight : 0), StageHeight);

        DropClimb();
        ShowWeeklyRows(mine.Rank - 1);
        if (Contest.preRank > mine.Rank) PrepareClimb(Math.Min(Contest.preRank, records.Count) - 1, mine.Rank - 1);
        else Contest.preRank = Contest.rank;
    }

    /// <summary>The nearest record for an index outside the list; null while the list is empty.</summary>
    public LeaderboardRecordData? GetWeeklyLeaderboardRecord(int index) =>
        m_weeklyLeaderboardRecords.ElementAtOrDefault(Math.Max(Math.Min(index, m_weeklyLeaderboardRecords.Count - 1), 0));

    public void BtnClaimWeekly_Pressed()
    {
        if (CompetitionModel.ClaimWeeklyContestRewards() is not { } rewards) return;
        HomeUIRoot.Instance?.SetPage(Tab.Main);
        HomeUIRoot.PanelHome?.ShowPopupRewardGift(rewards, ChestType.DefaultGift, "weekly_contest");
    }

    private void InitWeeklyContest()
    {
        m_tabWeeklyLb.Changed += on =>
        {
            if (on) RefreshWeeklyContest();
            ShowWeeklyBadge();
        };
        m_btnWeeklyLbInfo.Clicked += () => HomeUIRoot.PanelHome?.PushPanelToTop(m_popupIntroduction ??= WeeklyContestIntro.Build());
        m_btnClaimWeekly.Clicked += BtnClaimWeekly_Pressed;
        m_clock.label.CountDown(static () => Contest.GetSecondsLeft());
    }

    private void OnWeeklyContestChanged(WeeklyContestChangedEvent e)
    {
        if (!m_showing || !m_initialized) return;
        RefreshWeeklyContest();
        ShowWeeklyBadge();
    }

    /// <summary>The page may open on the other tab while an ended contest waits here.</summary>
    private void ShowWeeklyBadge() => m_weeklyNoti.SetActive(Contest.AwaitsClaim && !m_tabWeeklyLb.IsOn);

    private void ShowWeeklyRows(int myIndex)
    {
        m_weeklyRecordScrollItems.Free();
        foreach (var (index, record) in m_weeklyLeaderboardRecords.Index())
        {
            var row = m_weeklyRecordScrollItems.Obtain(m_weeklyRecordScrollItem, m_weeklyRecordContent.Owner);
            Tween.KillAll(row.Owner, complete: true);
            row.Top(RowMargin + index * RowStep).SetActive(true);
            row.SetData(record);
            row.PlayFirstAnim(index * SecondsBetweenRows);
        }
        m_weeklyRecordContent.Height = m_weeklyLeaderboardRecords.Count * RowStep + 2 * RowMargin;
        var toCentre = RowMargin + (myIndex + .5f) * RowStep - m_weeklyScroll.Viewport.Height / 2;
        m_weeklyScroll.ScrollDownTo(toCentre);
    }

    /// <summary>Puts the rows where they were before. They wait there until the player comes here.</summary>
    private void PrepareClimb(int from, int to)
    {
        for (var index = to; index <= from; index++) m_weeklyRecordScrollItems[index].Shift(0, RowStep * RowsAway(index, from, to));
        m_weeklyRecordScrollItems[to].Owner.SetAsLastSibling();
        m_climb = (from, to);
        PlayClimb();
    }

    /// <summary>The own row sets off from its former place, and those that it has passed slide down.</summary>
    private void PlayClimb()
    {
        if (!IsVisited || m_climb is not var (from, to)) return;
        m_climb = null;
        for (var index = to; index <= from; index++)
        {
            var rect = m_weeklyRecordScrollItems[index].Rect;
            var end = rect.AnchoredPosition.Y - RowStep * RowsAway(index, from, to);
            rect.TweenAnchoredY(end, ClimbSeconds).SetDelay(ClimbDelay).SetEase(Ease.InOutCubic);
        }
        m_weeklyRecordScrollItems[to].Transform.TweenPunchScale(new(.08f), ClimbSeconds, vibrations: 0).SetDelay(ClimbDelay);
        Sequence.Create().AppendInterval(ClimbDelay + ClimbSeconds).AppendCallback(EndClimb).SetTag(InstanceId).SetTarget(Owner);
    }

    private void DropClimb()
    {
        m_climb = null;
        Tween.KillAll(InstanceId);
    }

    /// <summary>How many rows above its place a row begins.</summary>
    private static int RowsAway(int index, int from, int to) => index == to ? to - from : 1;

    /// <summary>The climb counts as seen. One that was left before its end, for another page or tab, is shown again.</summary>
    private void EndClimb()
    {
        if (!IsVisited || !m_weeklyRecordContent.Owner.ActiveInHierarchy) return;
        Contest.preRank = Contest.rank;
        Runtime.AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_order_complete);
    }
}
