/*
 * Builds the invitation with two looks of the same shape: Ready, with the button to join, and
 * Wait, with the time to the next round. Wait starts switched off, and UpdateMessage() later
 * chooses which one is visible.
 */
namespace LiveOps.UI;

public sealed partial class PopupWinStreakRaceStart
{
    private Label m_txtGrandPrize = null!;
    private SceneObject m_ready = null!;
    private Label m_txtEndTime = null!;
    private JustButton m_btnJoin = null!;
    private SceneObject m_wait = null!;
    private Label m_txtNewRoundTime = null!;
    private Label m_txtNewRoundMessage = null!;
    private JustButton m_btnOk = null!;

    public static SceneObject Build()
    {
        var popup = new PopupWinStreakRaceStart();
        var steamer = WinStreakParts.Steamer(out popup.m_txtGrandPrize).Bottom(24).Follows(3).With([new Bobbing { Height = 5, Lag = .6f }]);
        popup.m_btnJoin = Theme.Button("", width: 540, height: 170).Named("Join").Localize(CompetitionTexts.Join);
        popup.m_btnOk = Theme.Button("", ButtonColor.Blue, 540, 170).Named("Ok").Localize(LocalizationCommon.Continue);
        // The rule's label needs no field, since its text is set once below. The message of Wait
        // is kept because UpdateMessage() rewrites it.
        popup.m_ready = Look("Ready", popup.m_btnJoin, out popup.m_txtEndTime, out var rule);
        popup.m_wait = Look("Wait", popup.m_btnOk, out popup.m_txtNewRoundTime, out popup.m_txtNewRoundMessage).Off();
        rule.Localize(LocalizationCommon.Win_Streak_Race_Intro_1);
        return ContestParts.Invitation(popup, WinStreakParts.Sign(900), WinStreakParts.Kitchen(steamer), popup.m_ready, popup.m_wait).Owner;
    }

    /// <summary>
    /// Both looks come from here, so their clock, message and button sit in the same places when
    /// one replaces the other.
    /// </summary>
    private static SceneObject Look(string name, JustButton button, out Label time, out Label message)
    {
        var clock = Theme.Clock().Top(836);
        time = clock.label;
        message = Ui.Text("", 48, TextStyle.Body).Height(190).FillWidth(80).Top(920);
        return Ui.Box(name).With([clock, message, button.Bottom(84).Follows(4)]);
    }
}
