/*
 * Runs the tap-through tutorial over the race track and builds the pieces it shows. Tutorial() has
 * to run first, because it fills the avatar list, the steps and the labels that IERunTutorial()
 * writes to. The routine locks the panel and shows one step at a time. It halts on m_awaitsTap,
 * which the click handler of m_btnNextTutorial clears. After the last step it unlocks, hides the
 * tutorial and saves that it was completed.
 */
using System.Collections;

namespace LiveOps.UI;

// The first visit of each day explains the prize, the rows and the whirls, one tap for each.
public sealed partial class PanelWinStreakRace
{
    private readonly List<AvatarView> m_tutAvatars = [];
    private CanvasGroup m_tutorial = null!;
    private SceneObject[] m_steps = [];
    private Button m_btnNextTutorial = null!;
    private Label m_txtTutorialPrize = null!;
    private Label m_txtTutorialShare = null!;
    /// <summary>
    /// Raised by the routine when a step is ready for a tap and lowered by the button, so a tap
    /// that comes before it is raised has no effect.
    /// </summary>
    private bool m_awaitsTap;

    private IEnumerator IERunTutorial()
    {
        Lock(true);
        m_tutorial.SetActive(true);
        // The fade is over after .85 + .15 = 1 second. The first step waits for that; later steps
        // find the alpha at 1 and pass straight on to the tap.
        m_tutorial.TweenAlpha(1, .15f).From(0f).SetDelay(.85f);
        m_txtTutorialPrize.Text = WinStreakParts.GrandPrize;
        m_txtTutorialShare.Localize(LocalizationCommon.Win_Streak_Race_Intro_3, WinStreakParts.GrandPrize);
        // Zip pairs by position and stops at the shorter list, so the first avatar gets the
        // player's record and fewer than four records cause no error.
        foreach (var (view, record) in m_tutAvatars.Zip(m_selectedRecords)) view.Show(record);
        foreach (var step in m_steps) step.SetActive(false);
        foreach (var step in m_steps)
        {
            step.SetActive(true);
            yield return Pause.Until(() => m_tutorial.Alpha >= 1); // an early tap must not skip a step unseen
            m_awaitsTap = true;
            yield return Pause.While(() => m_awaitsTap);
            step.SetActive(false);
        }
        Lock(false);
        m_tutorial.SetActive(false);
        // Set after the last tap, so a tutorial that was cut short starts over at the next
        // showing.
        Race.completedTut = true;
        DataManager.Instance.Save(now: false);
    }

    /// <summary>Each step shows a bright twin of one thing on the track, above a shade.</summary>
    private SceneObject Tutorial()
    {
        // The positions matter: 0 is the player in the middle of the row, 1 and 2 are the
        // neighbours, and 3 is the one in the whirl.
        m_tutAvatars.AddRange([ContestParts.Avatar(150), ContestParts.Avatar(116), ContestParts.Avatar(116), ContestParts.Avatar(130)]);
        var row = Ui.Box("Row", 440, 280).With([
            Ui.Picture("streak-step-1", 422).Shift(0, -27),
            m_tutAvatars[1].At(-110, 56),
            m_tutAvatars[2].At(110, 56),
            m_tutAvatars[0].At(0, 40),
        ]);
        var whirl = Ui.Box("Whirl", 240, 140).Scale(1.5f).With([
            Ui.Picture("streak-whirl"),
            m_tutAvatars[3].At(0, 40).Angle(12).Scale(.8f),
            Ui.Picture("streak-splash"),
        ]);
        m_txtTutorialShare = PopupIntroduction.Line();
        m_steps =
        [
            Step(WinStreakParts.Steamer(out m_txtTutorialPrize).Spot(540, 780), m_txtTutorialShare, 1160),
            Step(row.Spot(800, 1590), PopupIntroduction.Line().Localize(LocalizationCommon.Win_Streak_Race_Tut_1), 1240),
            Step(whirl.Spot(260, 1620), PopupIntroduction.Line().Localize(LocalizationCommon.Win_Streak_Race_Tut_2), 1280),
        ];
        m_tutorial = new();
        m_btnNextTutorial = new JustButton { scaleBounceEffect = false };
        return Ui.Box("Tutorial").Off().With([
            m_tutorial,
            m_btnNextTutorial,
            Theme.Shade(),
            Field().With([.. m_steps.Select(static step => (UiPart)step)]),
        ]);
    }

    /// <summary>
    /// The glow takes its place from the subject's anchored position, so the subject must have been
    /// given its spot before it is passed in.
    /// </summary>
    private static SceneObject Step(SceneObject subject, Label line, float cardY) => Ui.Box("Step").With([
        Ui.Picture("soft-light", 760).Spot(540 + subject.Rect.AnchoredPosition.X, -subject.Rect.AnchoredPosition.Y),
        subject.Follows(0),
        Theme.Card(CardColor.Paper, 900, 250).Spot(540, cardY).Follows(1).With([line.Fill(new Insets(60, 44, 60, 28))]),
        Ui.Text("", 44).Top(cardY + 134).Localize(LocalizationCommon.Tap_to_continue),
    ]);
}
