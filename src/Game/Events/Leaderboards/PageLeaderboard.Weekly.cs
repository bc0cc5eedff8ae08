/*
 * Fills the weekly tab from the contest's records and handles its claim. RefreshWeeklyContest is
 * the centre: it sets podiums, clocks and claim bar, lays out the rows, and plays a climb if the
 * player's rank has improved since the last refresh. The row list and the record list share their
 * indexes, so the rows must be laid out before PlayClimb picks from them.
 */
namespace LiveOps.UI;

// The weekly tab: podium, ten rows, the time left, and in the end the claim.
public sealed partial class PageLeaderboard
{
    /// <summary>
    /// Row index 9 starts at .9 s, ahead of the climb at 1.3 s. More rows or a longer step call for
    /// a longer ClimbDelay.
    /// </summary>
    private const float SecondsBetweenRows = .1f;
    private const float ClimbDelay = 1.3f;
    private const float ClimbSeconds = .8f;

    private readonly List<LeaderboardRecordScrollItem> m_weeklyRecordScrollItems = [];
    private List<LeaderboardRecordData> m_weeklyLeaderboardRecords = [];

    private static WeeklyContestData Contest => CompetitionModel.data.weeklyContest;

    public void RefreshWeeklyContest()
    {
        // Unless both the player's record and the list are there, the tab keeps what it shows.
        if (CompetitionModel.GetWeeklyContestRecords() is not ({ } mine, { } records)) return;
        m_weeklyLeaderboardRecords = records;
        foreach (var (index, podium) in m_top3RecordViews.Index()) podium.SetData(records.ElementAtOrDefault(index));

        var hasEnded = Contest.HasEnded;
        m_clock.SetActive(!hasEnded);
        m_finishedClock.SetActive(hasEnded);
        m_claimBar.SetActive(hasEnded);
        // The bar appears after the end even without a prize; only the button's wording differs.
        var hasPrize = CompetitionModel.GetWeeklyContestRewards() != null;
        m_btnClaimWeekly.Localize(hasPrize ? LocalizationCommon.Claim : LocalizationCommon.Continue);
        m_weeklyScroll.FillHeight(BarHeight + (hasEnded ? ClaimBarHeight : 0), StageHeight);

        ShowWeeklyRows(mine.Rank - 1);
        // Only a better rank is animated. From 8 to 3 gives indexes 7 and 2; a former rank of 15
        // among ten records starts at the last row, index 9.
        if (Contest.preRank > mine.Rank) PlayClimb(Math.Min(Contest.preRank, records.Count) - 1, mine.Rank - 1);
        // Set after the comparison, which needs the old value, and so that the next refresh does
        // not repeat the climb.
        Contest.preRank = Contest.rank;
    }

    /// <summary>The nearest record for an index outside the list; null while the list is empty.</summary>
    public LeaderboardRecordData? GetWeeklyLeaderboardRecord(int index) =>
        m_weeklyLeaderboardRecords.ElementAtOrDefault(Math.Max(Math.Min(index, m_weeklyLeaderboardRecords.Count - 1), 0));

    /// <summary>What opens looks like what stood beside the player's name.</summary>
    public void BtnClaimWeekly_Pressed()
    {
        // Read before the claim and the page change, so the chest matches the list as it was
        // shown.
        var place = m_weeklyLeaderboardRecords.Find(static record => record.IsMyRecord)?.Rank;
        if (CompetitionModel.ClaimWeeklyContestRewards() is not { } rewards) return;
        HomeUIRoot.Instance?.SetPage(Tab.Main);
        HomeUIRoot.PanelHome?.ShowPopupRewardGift(rewards, ChestType.DefaultGift, "weekly_contest")?.Dress(place switch
        {
            1 => ChestType.LeaderboardT1,
            2 => ChestType.LeaderboardT2,
            3 => ChestType.LeaderboardT3,
            _ => ChestType.DefaultGift,
        });
    }

    /// <summary>
    /// Meant to run once, since each call would add the handlers again.
    /// </summary>
    private void InitWeeklyContest()
    {
        m_tabWeeklyLb.Changed += on =>
        {
            if (on) RefreshWeeklyContest();
        };
        m_btnWeeklyLbInfo.Clicked += () => HomeUIRoot.PanelHome?.PushPanelToTop(m_popupIntroduction ??= BuildIntroduction());
        m_btnClaimWeekly.Clicked += BtnClaimWeekly_Pressed;
        m_clock.label.CountDown(static () => Contest.GetSecondsLeft());
    }

    private void OnWeeklyContestChanged(WeeklyContestChangedEvent e)
    {
        if (m_showing && m_initialized) RefreshWeeklyContest();
    }

    private void ShowWeeklyRows(int myIndex)
    {
        m_weeklyRecordScrollItems.Free();
        foreach (var (index, record) in m_weeklyLeaderboardRecords.Index())
        {
            var row = m_weeklyRecordScrollItems.Obtain(m_weeklyRecordScrollItem, m_weeklyRecordContent.Owner);
            // An obtained row may still carry a tween. It is finished before the row is placed, as
            // its end values would otherwise override the new position.
            Tween.KillAll(row.Owner, complete: true);
            row.Top(RowMargin + index * RowStep).SetActive(true);
            row.SetData(record);
            row.PlayFirstAnim(index * SecondsBetweenRows);
        }
        // Set before scrolling, which depends on the content's height. Ten rows give 10 * 134 + 32
        // = 1372.
        m_weeklyRecordContent.Height = m_weeklyLeaderboardRecords.Count * RowStep + 2 * RowMargin;
        // The middle of the own row less half the viewport: for index 4 the middle is 16 + 4.5 *
        // 134 = 619.
        var toCentre = RowMargin + (myIndex + .5f) * RowStep - m_weeklyScroll.Viewport.Height / 2;
        m_weeklyScroll.ScrollDownTo(toCentre);
    }

    /// <summary>The own row sets off from its former place, and those that it has passed slide down.</summary>
    private void PlayClimb(int from, int to)
    {
        for (var index = to; index <= from; index++)
        {
            var rect = m_weeklyRecordScrollItems[index].Rect;
            var y = rect.AnchoredPosition.Y;
            // Going from index 7 to 2, the own row gets -5 and starts five rows lower, while rows
            // 3 to 7 start one row higher. Each ends at y, the place ShowWeeklyRows gave it.
            var rowsAway = index == to ? to - from : 1;
            rect.TweenAnchoredY(y, ClimbSeconds).From(y + rowsAway * RowStep).SetDelay(ClimbDelay).SetEase(Ease.InOutCubic);
        }
        var own = m_weeklyRecordScrollItems[to];
        // Brought to the front so that it passes over the other rows.
        own.Owner.SetAsLastSibling();
        own.Transform.TweenPunchScale(new(.08f), ClimbSeconds, vibrations: 0).SetDelay(ClimbDelay)
            .OnComplete(() => Runtime.AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_order_complete));
    }
}
