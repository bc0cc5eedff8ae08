using System.Globalization;

namespace LiveOps.UI;

/// <summary>The ranking page of home: the weekly contest, and the world's and the country's players by level.</summary>
public sealed partial class PageLeaderboard : SnapScrollPage
{
    private bool m_initialized;
    private bool m_showing;

    /// <summary>Room for a banner; null in layouts that leave that to the screen's safe area, as the shipped one does.</summary>
    public SceneObject? m_bannerSlot { get; set; }

    public override Tab page => Tab.Leaderboard;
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
    }

    /// <summary>Says why there are no standings.</summary>
    public void DisplayConnectionError(string message)
    {
        ShowOnly(m_unavailable);
        m_txtError.Text = message;
    }

    public void ToggleBannerSlot(bool show) => m_bannerSlot?.SetActive(show);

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
        if (m_fetched) FetchLeaderboards();
        else this.After(0, FetchLeaderboards); // the first fetch makes all bots, and this frame has made the rows
    }

    private void ShowOnly(SceneObject state)
    {
        ReadOnlySpan<SceneObject> states = [m_available, m_unavailable, m_loading, m_comingSoon];
        foreach (var each in states) each.SetActive(each == state);
    }
}
