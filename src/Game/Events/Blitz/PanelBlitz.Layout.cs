/*
 * Declares the widgets of the blitz's standings panel and builds its scene. Build creates the
 * panel and hands Lay the ground, the row builder and the panel's own groups. The null! fields and
 * the slot labels are filled while those arguments are evaluated, so they are set before Lay runs.
 * The refresh and animation methods of the class then move, fill and toggle these widgets.
 */
namespace LiveOps.UI;

public sealed partial class PanelBlitz
{
    private readonly PopupIntroduction m_popupIntroduction = BlitzParts.Rules();
    private readonly PanelBlitzMilestone m_panelBlitzMilestone = PanelBlitzMilestone.Build().Get<PanelBlitzMilestone>()!;
    private readonly JustButton m_btnOpenPanelBlitzMilestone = new();
    private readonly ProgressBar m_progressBar = BlitzParts.Bar(820, 84).At(-40, 0);
    private readonly Label m_txtProgress = Ui.Text("", 48).Width(500).At(-20, 2);
    private readonly RewardView m_rewardView = RewardView.Build(104).At(400, 10);
    private readonly JustButton m_btnMultiplierValue = new();
    private readonly Label m_txtMultiplierValue = Ui.Text("", 70, TextStyle.Gold).Width(170).Shift(0, -30);
    private SceneObject m_milestoneGroup = null!;
    private SceneObject m_completed = null!;
    private SceneObject m_multiplierGroup = null!;
    /// <summary>
    /// PlaceHighlight divides by the length less one and reads the first and last label: of 5
    /// slots, slot 2 lies halfway.
    /// </summary>
    private Label[] m_txtMultiplierSlots = [];
    private UiRect m_rectMultiplierValue = null!;
    private Transform m_fire = null!;

    public static SceneObject Build()
    {
        var panel = new PanelBlitz();
        return panel.Lay(
            BlitzParts.Ground(),
            LeaderboardRecordScrollItemBlitz.Build,
            listTop: 1008,
            bannerTop: 822,
            ["coffer-gold", "coffer-silver", "coffer-bronze"],
            [BlitzParts.Kitchen(out panel.m_fire), panel.Multipliers(), panel.MilestoneBar(), BlitzParts.Sign()]);
    }

    private SceneObject MilestoneBar()
    {
        // Shares its place with m_completed: RefreshProgressBar shows this group while a milestone
        // is left to display, and the other after the last.
        m_milestoneGroup = Ui.Box("Next").With([
            m_progressBar,
            m_txtProgress,
            Ui.Picture("icon-chilli", 124).At(-440, 6),
            Ui.Picture("blitz-prize", 172).At(400, 0),
            m_rewardView,
        ]);
        m_completed = Ui.Box("Completed").With([
            Ui.Picture("pot-correct", 84).Left(70),
            Ui.Text("", 50, TextStyle.Gold).FillWidth(180, 70).Localize(BlitzTexts.AllGiftsWon),
        ]);
        return Ui.Box("Milestones", 1000, 130).Top(678).Follows(3)
            .With([new Image { Visible = false }, m_btnOpenPanelBlitzMilestone, m_milestoneGroup, m_completed]);
    }

    private SceneObject Multipliers()
    {
        var mark = Ui.Box("Highlight", 240, 220).At(0, 32);
        m_rectMultiplierValue = mark.With([new Image("blitz-heat-mark"), m_btnMultiplierValue, m_txtMultiplierValue]).Rect;
        // The mark is a child of the scale, so it disappears too when RefreshEndEventUI hides the
        // group.
        return m_multiplierGroup = BlitzParts.HeatScale(out m_txtMultiplierSlots).Top(872).Follows(4).With([mark]);
    }
}
