/*
 * Builds the popup that invites to a round, together with the introduction that its info button
 * opens. The texts stay empty until UpdateMessage fills them, and OnCreated wires the buttons, so
 * the fields used there must be assigned by the end of Build. LivesBadge also serves RaceBottomUI,
 * which advertises the same gift.
 */
namespace LiveOps.UI;

public sealed partial class PopupRaceStart
{
    private Label m_txtDuration = null!;
    private JustButton m_btnJoin = null!;
    private JustButton m_btnInfo = null!;
    private Label m_txtMessage = null!;
    private Label m_txtOffer = null!;
    private PopupIntroduction m_popupRaceIntro = null!;
    /// <summary>The badge of the week's unlimited lives.</summary>
    private SceneObject heart = null!;
    private RaceStageReward m_prize = null!;

    public static SceneObject Build()
    {
        // Made before the popup, whose countdown writes to the clock's label.
        var clock = Theme.Clock().Top(826);
        var popup = new PopupRaceStart
        {
            m_txtDuration = clock.label,
            m_popupRaceIntro = RaceStageIntro.BuildPopup(),
            m_btnJoin = Theme.Button("", width: 540, height: 170).Named("Join").Localize(CompetitionTexts.Join),
            m_prize = RaceStageReward.Build(1, 210, tipAt: .75f),
            heart = LivesBadge(130),
        };
        // The badge hangs on the join button. UpdateMessage hides it once the week's gift is given
        // and picks the offer's text by whether it is active.
        popup.m_btnJoin.Owner.With([popup.heart.Top(-20).Right(-126)]);
        var scene = RaceParts.Harbour(
            Ui.Picture("race-podium", 250).Right(10).Bottom(40),
            popup.m_prize.Right(30).Bottom(132).Follows(4),
            RaceParts.Driver(620).Left(-24).Bottom(20));
        // The message, the offer and the info button are null until this argument list is
        // evaluated.
        return ContestParts.Invitation(popup, RaceParts.Sign(900), scene, [
            clock,
            popup.m_txtMessage = Ui.Text("", 52, ContestParts.Ink).Height(84).FillWidth(70).Top(906),
            popup.m_txtOffer = Ui.Text("", 40, TextStyle.Body).Height(110).FillWidth(90).Top(990),
            popup.m_btnJoin.Bottom(76).Follows(4),
            popup.m_btnInfo = Theme.InfoButton().Top(64).Left(-26),
        ]).Owner;
    }

    /// <summary>The gift of unlimited lives, with its length.</summary>
    internal static SceneObject LivesBadge(float size) => Ui.Box("Lives", size, size).With([
        new Swaying { Degrees = 6 },
        Ui.Picture("icon-heart-infinity", size),
        Ui.Text(TimeHelper.FormatDHMs(CompetitionModel.RACE_FIRST_PLAY_INF_LIVE_SECONDS, 1), size * .3f).Bottom(-size * .12f),
    ]);
}
