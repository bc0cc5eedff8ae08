/*
 * Builds the race panel's scene tree and fills the fields that the rest of PanelRace relies on.
 * Build creates the panel first, then assigns the chest, clock and info button while it composes
 * the children. Lanes adds one lane per racer, from top to bottom.
 */
namespace LiveOps.UI;

public sealed partial class PanelRace
{
    private const float FirstLaneY = 800;

    /// <summary>What each lane's cart sells.</summary>
    private static readonly (string Left, string Right)[] s_foods =
    [
        ("food-02-corn", "food-04-pepper"),
        ("food-07-fish", "food-01-prawn"),
        ("food-15-kebab", "food-09-drumstick"),
        ("food-08-dango", "food-18-melon"),
        ("food-03-octopus", "food-14-roll"),
    ];

    /// <summary>
    /// Kept in the order of GetRaceRecords, because Refresh pairs lanes and records by position.
    /// </summary>
    private List<RaceLaneUI> m_lanes = [];
    private ImageWithTextLabel m_clock = null!;
    private JustButton m_btnInfo = null!;
    private PopupIntroduction m_popupRaceIntro = null!;
    private Label m_txtMessage = null!;
    private Label m_txtTitle = null!;
    private RaceStageReward chestIco = null!;

    public static SceneObject Build()
    {
        // Created before the panel, which takes its title label from this sign.
        var sign = Theme.Sign("race-sign");
        var panel = new PanelRace
        {
            m_popupRaceIntro = RaceStageIntro.BuildPopup(),
            m_txtTitle = sign.Owner.GetInChildren<Label>(includeInactive: true)!,
            m_txtMessage = Ui.Text("", 44).Height(72).FillWidth(30).Shift(0, 4),
        };
        return Theme.FullPanel(panel, ContestParts.Ground("race-bg", "#1B1450"), [
            Theme.Fireworks(1000, 160).Top(200),
            Ui.Box("Field", 1080, 1920).Bottom().With([
                new FadeIn(),
                Ui.Picture("race-podium").Spot(884, 650).Follows(2),
                RaceParts.Driver(700).Spot(366, 484),
                panel.chestIco = RaceStageReward.Build(1, 250, tipAt: .56f).Spot(884, 512).Follows(4),
                Ui.Box("Message", 900, 84).Spot(540, 760).Follows(3).With([new Image("race-plate"), panel.m_txtMessage]),
                panel.Lanes(),
            ]),
            sign,
            panel.m_clock = Theme.Clock().Top(192).Follows(2),
            panel.m_btnInfo = Theme.InfoButton(),
        ]).Owner;
    }

    /// <summary>
    /// Appends to m_lanes, so it must run just once for each panel. s_foods needs an entry for
    /// every racer, or the index runs out of range.
    /// </summary>
    private SceneObject Lanes()
    {
        var track = Ui.Box("Track");
        var lanes = Ui.Box("Lanes");
        for (var i = 0; i < CompetitionModel.RACE_TOTAL_PLAYERS; i++)
        {
            var top = FirstLaneY + i * RaceLaneUI.Height;
            // With 5 racers this is index 2, the middle lane, where RankRacers inserts the
            // player's record.
            var isOwn = i == CompetitionModel.RACE_TOTAL_PLAYERS / 2;
            track.With([
                ContestParts.Repeated(isOwn ? "race-lane-own" : "race-lane").Top(top),
                Ui.Picture("race-finish").Left(872).Top(top + 24),
            ]);
            m_lanes.Add(RaceLaneUI.Build(this, s_foods[i].Left, s_foods[i].Right, isTopLane: i == 0).Top(top));
            // Each lane slides in 0.05 later than the one above, so the fifth starts at 0.2.
            lanes.With([m_lanes[i].Owner.With([new SlideIn { From = new(-320, 0), Delay = .05f * i }])]);
        }
        // The lanes join after all strips and finish pictures, which keeps them together as the
        // track's last child.
        return track.With([lanes]);
    }
}
