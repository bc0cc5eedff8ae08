using Runtime.Common.UI;

namespace LiveOps.UI;

public abstract partial class LeaguePanel
{
    /// <summary>From the top of the screen to the board that the list lies on.</summary>
    public const float BoardTop = 640;

    private const float EndViewHeight = 310;

    private readonly JustButton m_btnInfo = Theme.InfoButton();
    private readonly ImageWithTextLabel m_clock = Theme.Clock(280).Top(BoardTop - 34).Follows(3);
    private readonly SimpleTextButton m_btnEndEvent = Theme.Button("", width: 380, height: 150).Named("End");
    private readonly Label m_txtEndRank = Ui.Text("", 110, TextStyle.Counter).Width(240).Left(40);
    private readonly JustButton m_btnEndReward = new();
    private readonly RewardView m_endSingleReward = RewardView.Build(140).At(-80, 20);
    private readonly Label m_noReward = Ui.Text("", 38, TextStyle.Body).Size(290, 190).At(-70, 0).Localize(CompetitionTexts.NoPrize);
    private OptimizedVerticalScrollViewPadded m_scrollView = null!;
    private LeagueScrollItem m_myRecordView = null!;
    private SceneObject m_pinned = null!;
    private SceneObject m_endBanner = null!;
    private SceneObject m_endEventContent = null!;
    /// <summary>By rank.</summary>
    private Sprite[] m_chests = [];

    /// <summary>Builds the panel's object.</summary>
    /// <param name="ground">Fills the window.</param>
    /// <param name="buildRow">Makes a row of the standings.</param>
    /// <param name="listTop">From the top of the screen to the list.</param>
    /// <param name="bannerTop">From the top of the screen to the ribbon of a finished round.</param>
    /// <param name="chests">Pictures by rank.</param>
    /// <param name="parts">Host, board and sign; they lie below the list.</param>
    protected SceneObject Lay(SceneObject ground, Func<LeagueScrollItem> buildRow, float listTop, float bannerTop, string[] chests,
        params ReadOnlySpan<UiPart> parts)
    {
        m_chests = [.. chests.Select(Art.Get)];
        m_myRecordView = buildRow();
        var width = m_myRecordView.Rect.Width;
        m_scrollView = OptimizedVerticalScrollViewPadded.Build(buildRow(), width + 60, 900, spacing: 8, new Insets(0, 24, 0, 14));
        m_pinned = Ui.Box("Pinned", width + 20, LeagueScrollItem.Height + 20).Bottom(8).Off();
        m_pinned.With([new Image("blitz-row-next"), m_myRecordView]);
        m_endBanner = Theme.Ribbon("", 760).Top(bannerTop).Follows(3).Localize(LocalizationCommon.Finished).Owner;
        return Theme.FullPanel(this, ground, [
            .. parts,
            Ui.Box("Standings").With([new FadeIn(), m_scrollView.FillHeight(0, listTop), m_pinned]),
            m_endBanner,
            m_endEventContent = EndView(width),
            m_clock,
            m_btnInfo,
        ]).Owner;
    }

    private SceneObject EndView(float width) => Ui.Box("End view", width, EndViewHeight - 50).Bottom(30).Follows(4).With([
        new Image("blitz-row-next"),
        m_txtEndRank,
        Ui.Box("Chest", 220, 220).At(-80, 6).With([new Image { KeepAspect = true }, m_btnEndReward, new Swaying()]),
        m_endSingleReward,
        m_noReward,
        m_btnEndEvent.Right(36),
    ]);
}
