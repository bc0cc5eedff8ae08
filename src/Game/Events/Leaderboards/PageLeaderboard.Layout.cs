/*
 * Creates the page's scene objects and stores the references that the rest of the class works
 * with. Build makes the four alternative states, all switched off, and Standings fills the
 * available one with a weekly and a players' tab. No data is read and no page handlers are
 * attached here; the refresh methods later fill, move and show what was built. Among siblings, the
 * order in the lists matters, as later ones lie over earlier ones.
 */
using Runtime.Common.UI;

namespace LiveOps.UI;

public sealed partial class PageLeaderboard
{
    /// <summary>What the tabs of home cover of the page's foot.</summary>
    private const float BarHeight = 226;
    /// <summary>
    /// Top inset of the weekly list as well as the height of the stage, so the rows begin where the
    /// stage ends.
    /// </summary>
    private const float StageHeight = 860;
    private const float NoticeStageHeight = 1060;
    private const float ListTop = 300;
    private const float ClaimBarHeight = 200;
    /// <summary>
    /// Distance from the top of one row to the next. With RowMargin above the first, the weekly row
    /// at index 2 sits at 16 + 2 * 134 = 284.
    /// </summary>
    private const float RowStep = 134;
    private const float RowMargin = 16;

    /// <summary>
    /// This and the next three are alternatives: ShowOnly turns one on and the others off.
    /// </summary>
    private SceneObject m_available = null!;
    private SceneObject m_unavailable = null!;
    private SceneObject m_loading = null!;
    private SceneObject m_comingSoon = null!;
    private Label m_txtError = null!;

    private JustToggle m_tabWeeklyLb = null!;
    /// <summary>
    /// Made with the page object, before Build runs its layout; Standings hangs it on the weekly
    /// tab.
    /// </summary>
    private readonly SceneObject m_weeklyNoti = Theme.Badge("!", 56).Right(26).Top(-16).Off().Owner;
    private JustButton m_btnWeeklyLbInfo = null!;
    /// <summary>
    /// Null until the info button is first pressed, then kept for later presses.
    /// </summary>
    private PopupIntroduction? m_popupIntroduction;
    private ImageWithTextLabel m_clock = null!;
    private ImageWithTextLabel m_finishedClock = null!;
    /// <summary>
    /// Ordered by place, so that index 0 receives the first record.
    /// </summary>
    private List<LeaderboardTopRecordView> m_top3RecordViews = [];
    private SceneObject m_claimBar = null!;
    private SimpleTextButton m_btnClaimWeekly = null!;
    private ScrollView m_weeklyScroll = null!;
    private UiRect m_weeklyRecordContent = null!;
    /// <summary>
    /// The template from which ShowWeeklyRows obtains its rows; it is not itself placed in the tab.
    /// </summary>
    private LeaderboardRecordScrollItem m_weeklyRecordScrollItem = null!;

    private JustToggle m_tabPlayers = null!;
    private JustToggle m_tabWorldLb = null!;
    private JustToggle m_tabCountryLb = null!;
    private Label m_txtRegionName = null!;
    private OptimizedVerticalScrollViewPadded m_globalLbScrollView = null!;
    private LeaderboardRecordScrollItem m_myLeaderboardRecordView = null!;
    private LeaderboardScrollButtons m_scrollButtons = null!;

    public static PageLeaderboard Build()
    {
        var page = new PageLeaderboard();
        // The page component goes on the outer box, so switching Main off leaves the component's
        // own object on.
        page.m_Main = Ui.Box("Main").Off().With([
            new ClipRect(),
            Theme.PageGround(lanternsAt: null),
            page.m_available = page.Standings().Off(),
            page.m_unavailable = Notice("Unavailable", page.m_txtError = Ui.Text("", 56)),
            page.m_comingSoon = Notice("Coming soon", Ui.Text("", 56).Localize(LocalizationCommon.Coming_soon)),
            page.m_loading = Ui.Picture("spinner").Named("Loading").Off().Owner.With([new Turning { DegreesPerSecond = 300 }]),
        ]);
        Ui.Box("Page " + Tab.Leaderboard).With([page, page.m_Main]);
        return page;
    }

    /// <summary>The stage without its winners: only the cup stands on the podium.</summary>
    private static SceneObject Notice(string name, Label sentence) => Ui.Box(name).Off().With([
        Theme.Lanterns().Top(NoticeStageHeight),
        Scenery(NoticeStageHeight).With([
            Theme.Rays(1000).Bottom(40),
            Ui.Picture("podium-2", 326).At(-350, 0).Bottom(60),
            Ui.Picture("podium-3", 326).At(350, 0).Bottom(60),
            Ui.Picture("podium-1", 364).Bottom(44),
            Ui.Picture("wreath-silver", 120).At(-350, 0).Bottom(84),
            Ui.Picture("wreath-bronze", 110).At(350, 0).Bottom(76),
            Ui.Picture("wreath-gold", 160).Bottom(80),
            Ui.Picture("feature-contest", 420).Bottom(296).Follows(0).Owner.With([new Bobbing()]),
        ]),
        Theme.Card(CardColor.Night, 900, 280).Top(NoticeStageHeight + 130).Follows(1).With([sentence.Fill(new Insets(50, 44, 50, 28))]),
    ]);

    /// <summary>Sky, lights and boards at the top of the page.</summary>
    private static SceneObject Scenery(float height)
    {
        // The rail comes last and hangs 14 below the stage, covering the seam where a list slides
        // under it.
        return Ui.Box("Stage", 1080, height).Top().With([
            Ui.Block("#141450", ContestParts.AcrossTheWindow, height),
            ContestParts.Mirrored("sky-contest").Bottom(130),
            Theme.Fireworks(760, 160).Top(200),
            Spotlight(-560, 32),
            Spotlight(560, -32),
            ContestParts.Repeated("stage-floor").Bottom(),
            Rail().Bottom(-14),
        ]);

        // The outer box holds the fixed tilt and the picture inside sways about its top end, so
        // the two rotations do not overwrite each other. The sign makes the lamps mirror each
        // other: 32 gives 8 degrees, -32 gives -8.
        static SceneObject Spotlight(float x, float angle) => Ui.Box("Spotlight", 1, 1).At(x, 0).Top(-20).Angle(angle).With([
            Ui.Picture("spotlight", 380).Pivot(.5f, 1).Top().Owner.With([new Swaying { Degrees = MathF.Sign(angle) * 8, Period = 4 }]),
        ]);
    }

    /// <summary>The brass edge under which a list disappears.</summary>
    private static Image Rail() => Ui.Picture("counter").Size(ContestParts.AcrossTheWindow, 40);

    private SceneObject Standings()
    {
        // The toggles come in the order of these names, and the indexes below depend on it.
        var tabs = Theme.Tabs(820, "Weekly", "Players").Top(44);
        m_tabWeeklyLb = tabs.toggles[0].LocalizeLiveOps(LocalizationLiveOps.weekly);
        m_tabWeeklyLb.Owner.With([m_weeklyNoti]);
        m_tabPlayers = tabs.toggles[1].Localize(CompetitionTexts.Players);
        var weekly = WeeklyTab();
        var players = PlayersTab().Off();
        // Each toggle governs its own content. The players' tab was built switched off, which
        // leaves the weekly one as the starting view.
        m_tabWeeklyLb.contentsActive.Add(weekly);
        m_tabPlayers.contentsActive.Add(players);
        return Ui.Box("Standings").With([weekly, players, tabs]);
    }

    private SceneObject WeeklyTab()
    {
        m_weeklyRecordScrollItem = LeaderboardRecordScrollItem.Build(new() { Chests = ["coffer-gold", "coffer-silver", "coffer-bronze"] });
        // The height of 1 is provisional: ShowWeeklyRows sets the real one. With the pivot at the
        // top, the content grows downwards.
        m_weeklyRecordContent = Ui.Box("Rows", 1080, 1).Pivot(.5f, 1).Rect;
        // RefreshWeeklyContest calls FillHeight again once the contest has ended, raising the
        // bottom inset from 226 to 426 to clear the claim bar.
        m_weeklyScroll = Ui.Scroll(m_weeklyRecordContent.Owner, 1080, 1).FillHeight(BarHeight, StageHeight);
        m_btnClaimWeekly = Theme.Button("", width: 480).Named("Claim").Shift(0, 14);
        m_btnClaimWeekly.Owner.Add(new IdlePulse());
        m_claimBar = Ui.Box("Claim bar", 1080, ClaimBarHeight).Bottom(BarHeight).Follows(0).Off().With([m_btnClaimWeekly]);
        // The stage is added after the scroll view so that rows pass beneath its edge.
        return Ui.Box("Weekly tab").With([Theme.Lanterns().Top(StageHeight), m_weeklyScroll, m_claimBar, Stage()]);
    }

    private SceneObject Stage()
    {
        // The list runs by place while the children below are added second, third, first, which
        // puts the winner in front.
        m_top3RecordViews = [Podium(1, 0), Podium(2, -350), Podium(3, 350)];
        // Shares its position with the running clock; RefreshWeeklyContest shows one or the other.
        m_finishedClock = Theme.Clock(280).Top(200).Left(50).Off();
        m_finishedClock.label.Localize(LocalizationCommon.Finished);
        return Scenery(StageHeight).With([
            m_top3RecordViews[1],
            m_top3RecordViews[2],
            m_top3RecordViews[0],
            m_clock = Theme.Clock().Top(200).Left(50),
            m_finishedClock,
            m_btnWeeklyLbInfo = Theme.InfoButton().Top(184).Right(28),
        ]);

        static LeaderboardTopRecordView Podium(int place, float x) =>
            LeaderboardTopRecordView.Build(place).At(x, 0).Bottom(place == 1 ? 44 : 60);
    }

    private SceneObject PlayersTab()
    {
        var lists = Theme.Tabs(760, "World", "Country").Scale(.82f).Top(172);
        m_tabWorldLb = lists.toggles[0].LocalizeLiveOps(LocalizationLiveOps.world);
        m_tabCountryLb = lists.toggles[1];
        // Kept because this tab's text is replaced by the name of the player's region. Inactive
        // children are searched too.
        m_txtRegionName = m_tabCountryLb.Owner.GetInChildren<Label>(includeInactive: true)!;

        // The larger inset, 134 + 2 * 16 = 166, leaves room at the foot so that the last rows can
        // scroll clear of the pinned own row.
        var padding = new Insets(0, RowStep + 2 * RowMargin, 0, RowMargin);
        m_globalLbScrollView = OptimizedVerticalScrollViewPadded.Build(LeaderboardRecordScrollItem.Build(new()), 1080, 1, 6, padding);
        // The list has to exist before the jump buttons, which are built around it. Their area
        // ends 226 + 134 + 40 = 400 above the page's foot, keeping the lower button off the own
        // row. That row stays off until the player's place in the list is found to be out of view.
        return Ui.Box("Players tab").With([
            Theme.Lanterns().Top(ListTop),
            m_globalLbScrollView.FillHeight(BarHeight, ListTop),
            Ui.Box("Over the list", 1080, 1).FillHeight(BarHeight + RowStep + 40, ListTop + 40).With([
                m_scrollButtons = LeaderboardScrollButtons.Build(m_globalLbScrollView),
            ]),
            m_myLeaderboardRecordView = LeaderboardRecordScrollItem.Build(new()).Named("Own row").Bottom(BarHeight + 36).Off(),
            Rail().Top(ListTop - 22),
            lists,
        ]);
    }
}
