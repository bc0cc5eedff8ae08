/*
 * Builds the popup that stands before a level and holds the fields that its other half fills with
 * data. Build makes the component first, since the tree is laid out from its fields, and leaves
 * the title empty because ShowInfo writes it on every showing. The frame starts at Height, which
 * ShowInfo replaces with a height that fits the visible parts.
 */
using Runtime.UI;

namespace LiveOps.UI;

public sealed partial class PopupStartGame
{
    /// <summary>
    /// VideoHeight and StreakHeight are added to Height only when their part is shown: with both,
    /// 878 + 174 + 196 = 1248.
    /// </summary>
    private const float Height = 878, VideoHeight = 174, StreakHeight = 196, InfoHeight = 810;

    /// <summary>A flame for each win in a row.</summary>
    private static readonly string[] m_winStreakSprites = ["event-streak-1", "event-streak-2", "event-streak"];

    private readonly SimpleTextButton m_btnStart = Theme.Button("", width: 620, height: 170).Named("Start")
        .Localize(LocalizationCommon.Play);
    private readonly PlayWithAdsButton m_btnPlayWithAds = PlayWithAdsButton.Build(LocalizationCommon.Play_With);
    private readonly PowerUpChoice m_powerUps = PowerUpChoice.Build();
    private readonly PowerUpCaption m_powerUpCaption = PowerUpCaption.Build();
    private readonly JustButton m_btnInfo = Theme.IconButton("icon-question", ButtonColor.Blue, 84, 80).Named("Info");
    private readonly SceneObject m_unlockedGroup = Ui.Box("Streak"), m_lockedGroup = Ui.Box("Locked"),
        m_winStreakInfo = Ui.Box("Streak info", 780, 640), m_winStreak;
    private readonly ProgressBar m_winStreakProgressBar = Theme.Bar(480);
    private readonly Image winStreakIcon = Ui.Picture("event-streak", 120);
    private readonly Label m_txtLock = Ui.Text("", 32, TextStyle.Body);

    /// <summary>
    /// StreakCell reads other instance fields, which a field initializer may not do, so the cell is
    /// made here, once they exist.
    /// </summary>
    public PopupStartGame() => m_winStreak = StreakCell();

    public static SceneObject Build()
    {
        var popup = new PopupStartGame();
        popup.m_btnStart.Owner.Add(new IdlePulse());
        return Theme.Popup(popup, "", 900, Height, [
            popup.m_powerUps.Top(150),
            popup.m_powerUpCaption.Top(452),
            popup.m_winStreak.Top(608),
            Ui.Column("Buttons", 24).Bottom(100).Follows(3).With([popup.m_btnPlayWithAds, popup.m_btnStart]),
            popup.m_winStreakInfo.Top(130).With([
                new Image("cell"),
                Theme.Card(CardColor.Violet, 740, 420, beamsAt: Vector2.Zero).Top(20).With([Ui.Picture("event-streak", 300).Shift(0, 10)]),
                Ui.Text("", 44, TextStyle.Body).Height(170).FillWidth(50).Top(446).Localize(LocalizationCommon.win_streak_tutorial),
            ]),
        ]).WithBear("happy").Owner.With([RaceBottomUI.Build()]);
    }

    /// <summary>
    /// The unlocked and the locked group share the same space, and RefreshWinStreak activates one
    /// of them. The info button belongs to neither, so it stays in both states.
    /// </summary>
    private SceneObject StreakCell() => Ui.Box("Win streak", 740, 150).With([
        new Image("cell") { CatchesPointer = false },
        winStreakIcon.Left(18),
        m_unlockedGroup.With([m_winStreakProgressBar.Left(154)]),
        m_lockedGroup.With([
            Ui.Text("", 40, TextStyle.Gold with { Capitals = true }).FillWidth(154, 110).Shift(0, 24).Localize(LevelTexts.WinStreak),
            m_txtLock.FillWidth(154, 110).Shift(0, -28),
        ]),
        m_btnInfo.Right(20).Shift(0, 4),
    ]);
}
