/*
 * Puts a badge on the ranking tab that tells of an ended contest whose prize is unclaimed. Refresh
 * clears both marks, then tries the podium wreath and falls back to the dot. It runs when the
 * contest changes and when the connection comes or goes, while opening the ranking page hides the
 * marks. Build wires the parts before the component starts.
 */
namespace LiveOps.UI;

/// <summary>The badge on the ranking tab: the place's wreath when a podium prize waits, or a dot for any other ended contest.</summary>
public sealed class LeaderboardNotification : Component, INeedsRect
{
    private JustToggle m_togLeaderboard = null!;
    private SceneObject m_noti = null!;
    private ImageWithTextLabel m_rewardNoti = null!;
    private HomeUIRoot? m_home;
    private bool m_wasOnline;

    private static CompetitionModel Model => DataManager.Instance.CompetitionModel;
    private static WeeklyContestData Contest => Model.data.weeklyContest;

    public static LeaderboardNotification Build(JustToggle tab)
    {
        var wreath = Ui.Picture("wreath-gold", 92).Shift(-8, 0); // clear of the lit tab beside it
        var badge = new LeaderboardNotification
        {
            m_togLeaderboard = tab,
            m_rewardNoti = new() { image = wreath, label = Ui.Text("", 36).Shift(0, 5) },
        };
        Ui.Box("Notification", 66, 66).At(62, 62).With([
            badge,
            badge.m_noti = Theme.Badge("!", 56).Follows(0).Off().Owner,
            wreath.Follows(0).Off().Owner.With([badge.m_rewardNoti, badge.m_rewardNoti.label]),
        ]);
        return badge;
    }

    public void Refresh()
    {
        // Hiding first means that being locked or offline leaves no mark, and that wreath and dot
        // do not show together.
        HideBadges();
        if (Model.IsLeaderboardUnlocked && WebRequestHelper.IsOnline && !CheckReward()) CheckEndedNoti();
    }

    /// <summary>Shows the place when it is on the podium of an ended contest; false otherwise.</summary>
    public bool CheckReward()
    {
        // Ranking is skipped unless a claim is waiting, since it also updates the stored contest.
        // Rank 2, for example, takes Medals[1].
        if (!Contest.AwaitsClaim || Model.GetWeeklyContestRecords().mine is not { Rank: 1 or 2 or 3 } mine) return false;
        m_rewardNoti.sprite = LeaderboardRecordScrollItem.Medals[mine.Rank - 1];
        m_rewardNoti.label.Text = $"{mine.Rank}";
        m_rewardNoti.SetActive(true);
        return true;
    }

    public void CheckEndedNoti() => m_noti.SetActive(Contest.AwaitsClaim && !m_togLeaderboard.IsOn);

    public void OnCurrentPageChanged(SnapScrollPage.Tab tab)
    {
        if (tab == SnapScrollPage.Tab.Leaderboard) HideBadges();
    }

    protected override void OnStart()
    {
        EventDispatcher.AddListener<WeeklyContestChangedEvent>(OnContestChanged);
        // Kept in a field so that OnDestroyed unsubscribes from the same home.
        m_home = HomeUIRoot.Instance;
        m_home?.onCurrentPageChanged += OnCurrentPageChanged;
    }

    // The network may answer only after home has opened.
    protected override void OnFrame()
    {
        // The flag starts false, so the first frame online brings a refresh; after that each
        // change of connection brings one.
        if (m_wasOnline == WebRequestHelper.IsOnline) return;
        m_wasOnline = !m_wasOnline;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveListener<WeeklyContestChangedEvent>(OnContestChanged);
        m_home?.onCurrentPageChanged -= OnCurrentPageChanged;
    }

    private void OnContestChanged(WeeklyContestChangedEvent e) => Refresh();

    private void HideBadges()
    {
        m_noti.SetActive(false);
        m_rewardNoti.SetActive(false);
    }
}
