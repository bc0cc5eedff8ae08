/*
 * Builds the track screen of the win-streak race in code. Build makes the panel with its popups
 * and clock, and Bowl lays out the scene, in which Rows places the start, six steps and the goal.
 * On the way they fill the fields that the seating and hopping code works with. Parts must exist
 * before they are placed, and later children are drawn over earlier ones.
 */
namespace LiveOps.UI;

public sealed partial class PanelWinStreakRace
{
    /// <summary>The middle and the scale of the seats on rows 1 to 6.</summary>
    private static readonly (float X, float Y, float Scale)[] s_steps =
        [(800, 1590, .96f), (340, 1430, 1.1f), (830, 1270, .82f), (870, 1056, .68f), (540, 1104, .66f), (210, 1020, .62f)];

    /// <summary>Open soup.</summary>
    private static readonly Vector2[] s_whirls =
    [
        new(200, 1680), new(440, 1660), new(960, 1440), new(610, 1270), new(130, 1220),
        new(360, 1210), new(980, 1170), new(690, 975), new(400, 975), new(140, 900),
    ];

    /// <summary>
    /// The index is the score that brings a player there: 0 is the start, 1 to 6 are the steps and
    /// 7 is the goal. Rows must add them in this order.
    /// </summary>
    private readonly List<WinStreakRaceSpots> m_rtLevels = [];
    private List<AvatarView> m_playerAvatars = [];
    private List<SinkAvatar> m_sinkAvatars = [];
    private JustButton m_btnInfo = null!;
    private Label m_txtDuration = null!;
    private Label m_txtLevel = null!;
    private Label m_txtPlayerCount = null!;
    private Label m_txtGrandPrize = null!;
    private PopupIntroduction m_popupWinStreakRaceInfo = null!;
    private PopupWinStreakRaceReward m_popupWinStreakRaceReward = null!;
    private SceneObject m_goOn = null!;
    private SceneObject m_failed = null!;
    private Image m_soup = null!;
    /// <summary>The layer of avatars that belong to no seat.</summary>
    private SceneObject m_air = null!;

    public static SceneObject Build()
    {
        var panel = new PanelWinStreakRace
        {
            m_popupWinStreakRaceInfo = WinStreakRaceIntro.Build(),
            m_popupWinStreakRaceReward = PopupWinStreakRaceReward.Build(),
        };
        var clock = Theme.Clock().Top(190).Follows(2);
        panel.m_txtDuration = clock.label;
        // Tutorial is called only after the list has been evaluated, so Bowl and the info button
        // have set their fields by then.
        return Theme.FullPanel(panel, Kitchen(), [
            panel.Bowl(),
            WinStreakParts.Sign(),
            clock,
            panel.m_btnInfo = Theme.InfoButton(),
        ]).Owner.With([panel.Tutorial()]);
    }

    /// <summary>Wall and table. Wide windows show shelves and side dishes.</summary>
    private static SceneObject Kitchen() => ContestParts.Ground("streak-bg", "#0E3A56").With([
        Ui.Box(new Image("soft-light") { Color = "#6AE8D8", CatchesPointer = false }, 1000, 800).Bottom(1100),
        Ui.Picture("pantry-pots").At(-1130, 0).Bottom(1320),
        Ui.Picture("pantry-jars").At(1130, 0).Bottom(1440),
        Ui.Picture("streak-dishes").At(-1280, 0).Bottom(340),
        Ui.Picture("streak-dishes").At(1280, 0).Bottom(160),
    ]);

    /// <summary>One screen of 1080 by 1920 on the window's lower edge.</summary>
    private static SceneObject Field() => Ui.Box("Field", 1080, 1920).Bottom();

    private SceneObject Bowl()
    {
        m_playerAvatars = [ContestParts.Avatar(150).Off()];
        // One hidden whirl for each place, ten in all. They must be made before Rows is called
        // below, since it puts them into the scene.
        m_sinkAvatars = [.. s_whirls.Select(static place => SinkAvatar.Build().Spot(place.X, place.Y).Off())];
        // Both messages lie at the same spot on the lower edge, so the one for failure starts
        // hidden.
        m_goOn = Message("streak-plate", LocalizationCommon.Win_Streak_Race_Intro_1);
        m_failed = Message("btn-red", LocalizationCommon.Win_Streak_Race_Failed_Msg).Off();
        // The air comes after the rows so that a player who leaps into the soup is drawn above the
        // rafts and seats.
        return Field().With([
            new FadeIn(),
            WinStreakParts.Cook(640).Spot(540, 446),
            m_soup = Ui.Picture("streak-bowl").Spot(540, 1400),
            Counter(LocalizationCommon.Level, out m_txtLevel).Spot(134, 570),
            Counter(LocalizationCommon.Players, out m_txtPlayerCount).Spot(946, 570),
            Ui.Picture("streak-noodle").Top(620),
            Ui.Picture("streak-garnish").Top(620),
            Rows(),
            m_air = Ui.Box("Air").With([m_playerAvatars[0]]),
            m_goOn,
            m_failed,
        ]);
    }

    private SceneObject Rows()
    {
        var pieces = Ui.Box("Pieces");
        var seats = Ui.Box("Seats");
        AddRow(Ui.Picture("streak-start").Shift(0, -85), 540, 1790, 1, spread: 1.9f, lift: 20);
        // The index counts from 0 and the pictures from 1, so the picture's number equals the
        // row's index in m_rtLevels.
        foreach (var (index, (x, y, scale)) in s_steps.Index())
            AddRow(Ui.Picture($"streak-step-{index + 1}").Shift(0, -28), x, y, scale);
        // The goal has no raft of its own: an invisible piece stands in for it, and its seats lie
        // just above the middle of the steamer.
        AddRow(Ui.Box(new Image { Visible = false }, 1, 1), 540, 700, .8f, spread: 1.3f);
        // From back to front: steamer, rafts, whirls, seats. A player sinking in a whirl therefore
        // covers the rafts but stays behind those who are seated.
        return Ui.Box("Rows").With([
            WinStreakParts.Steamer(out m_txtGrandPrize).Spot(540, 780).Follows(5),
            pieces,
            .. m_sinkAvatars.Select(static hole => (UiPart)hole),
            seats,
        ]);

        // Far rows are added later and must be drawn earlier.
        void AddRow(Image piece, float x, float y, float scale, float spread = 1, float lift = 6)
        {
            // Each row bobs .45 later than the one before, so they do not move as one; the start
            // lies still.
            var lag = m_rtLevels.Count * .45f;
            var bob = m_rtLevels.Count == 0 ? 0 : 5;
            var raft = Ui.Box("Raft", 1, 1).Spot(x, y).Scale(scale).With([new Bobbing { Height = bob, Lag = lag }, piece]);
            // The lift shrinks with the row: step 1 seats its players at 1590 - 6 * .96 = 1584.24.
            // Seats are in another layer than their raft, so they get the same bobbing to stay on
            // it.
            var row = WinStreakRaceSpots.Build(piece, spread).Spot(x, y - lift * scale).Scale(scale);
            row.Owner.Add(new Bobbing { Height = bob, Lag = lag });
            // The count is read before this row is added, so the start pops in at once and the
            // goal after .35 seconds.
            raft.Add(new PopIn { Delay = .05f * m_rtLevels.Count });
            m_rtLevels.Add(row);
            pieces.Add(raft).SetAsFirstSibling();
            seats.Add(row.Owner).SetAsFirstSibling();
        }
    }

    private static SceneObject Counter(int caption, out Label value) => Ui.Box("Counter", 228, 136).Follows(3).With([
        new Image("streak-plate"),
        Ui.Text("", 34, TextStyle.Label with { Fill = "#A8FFF0", Capitals = true }).FillWidth(14).Shift(0, 34).Localize(caption),
        value = Ui.Text("", 56, TextStyle.Gold).FillWidth(14).Shift(0, -14),
    ]);

    private static SceneObject Message(string plate, int text) => Ui.Box("Message", 940, 88).Bottom(10).Follows(3).With([
        new Image(plate) { PixelsPerUnitMultiplier = 1.2f },
        Ui.Text("", 40).Height(76).FillWidth(30).Shift(0, 5).Localize(text),
    ]);
}
