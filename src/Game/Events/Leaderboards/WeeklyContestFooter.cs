namespace LiveOps.UI;

/// <summary>The weekly contest at the foot of a panel, with the time that is left. It hides itself while the contest is locked.</summary>
public sealed class WeeklyContestFooter : LeaderboardFooter
{
    private ImageWithTextLabel m_clock = null!;

    private static CompetitionModel Model => DataManager.Instance.CompetitionModel;

    /// <summary>It hangs from the lower edge of its parent.</summary>
    public static WeeklyContestFooter Build()
    {
        var footer = new WeeklyContestFooter
        {
            m_leaderboardCanvasGroup = new(),
            m_horizontalLayoutGroup = new() { Spacing = 1 },
            m_leaderboardRecordTemplate = LeaderboardRecordView_.Build().Off(),
        };
        var strip = Theme.Card(CardColor.Night, 1070, 224).Named("Strip").With([
            footer.m_leaderboardCanvasGroup,
            Ui.Box("Competitors", 1010, 164).Shift(0, 4).With([footer.m_horizontalLayoutGroup, footer.m_leaderboardRecordTemplate]),
            footer.m_clock = Theme.Clock(230, 56).Top(-38),
        ]);
        Ui.Box("Weekly contest", 1070, 224).Bottom(4).With([footer, strip]);
        return footer;
    }

    public void Refresh()
    {
        var (mine, records) = Model.GetWeeklyContestRecords();
        m_leaderboardCanvasGroup.SetActive(records != null);
        m_clock.SetActive(!Model.data.weeklyContest.HasEnded);
        if (mine != null && records != null) Refresh(records, mine.Id);
    }

    protected override void OnCreated() =>
        m_clock.label.CountDown(static () => Model.data.weeklyContest.GetSecondsLeft(), onOver: Refresh);

    protected override void OnEnabled()
    {
        ClearLeaderboardInstantly(); // its panel may have closed while the views were appearing
        Refresh();
    }
}
