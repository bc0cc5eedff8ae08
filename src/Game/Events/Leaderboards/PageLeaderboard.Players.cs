namespace LiveOps.UI;

// The players' tab: one recycling list for the world and the country, and the own row pinned while it is out of view.
public sealed partial class PageLeaderboard
{
    private LeaderboardRecordData? m_myRecord;
    private List<LeaderboardRecordData>? m_globalLeaderboardRecords;
    private List<LeaderboardRecordData>? m_countryLeaderboardRecords;
    private List<LeaderboardRecordData> m_records = [];
    /// <summary>The player's place in <see cref="m_records"/>; -1 when the list ends before it.</summary>
    private int m_myIndex = -1;
    private bool m_fetching;
    private bool m_fetched;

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
        m_txtRegionName.Text = GetCountryNameByCode(WebRequestHelper.ipInfo.country);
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
        if (m_fetched) ShowStandings(mine);
        else this.After(0, () => ShowStandings(mine)); // the first fetch has made all bots, which is work enough for a frame
    }

    private void ShowStandings(LeaderboardRecordData mine)
    {
        m_fetched = true;
        ShowOnly(m_available);

        var previousRank = CompetitionModel.data.prevWorldRank;
        var rank = mine.Rank;
        CompetitionModel.data.prevWorldRank = rank;
        DataManager.Instance.Save(now: false);
        if (previousRank >= 1 && previousRank != rank) ShowWorldMove(mine, previousRank, rank);
        else RefreshChosenList(m_tabPlayers.IsOn);
    }

    private void ShowWorldMove(LeaderboardRecordData mine, int fromRank, int toRank)
    {
        m_tabPlayers.IsOn = true;
        m_tabWorldLb.IsOn = true;
        RefreshWorldLeaderboard(fromRank);
        var before = mine.AtRank(fromRank);
        // A player who has just entered the list sets off from its last row.
        var from = Math.Min(fromRank, m_globalLbScrollView.total) - 1;
        m_globalLbScrollView.QueueAnimateItemMove(from, toRank - 1, clone => clone.Get<LeaderboardRecordScrollItem>()?.SetData(before),
            static () => Runtime.AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_order_complete));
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
}
