/*
 * Lays out the mini view: a plate carries the row of participants, the invitation and the clock,
 * and Refresh switches the plate and the first two on or off. The component sits on the outer box
 * beside the plate, so that hiding the plate doesn't disable the component, which must still hear
 * of round changes.
 */
namespace LiveOps.UI;

public sealed partial class RaceBottomUI
{
    private const float Height = 210;

    private SceneObject m_plate = null!;
    private Label m_txtDuration = null!;
    private SceneObject m_recordsContainer = null!;
    private List<ParticipantRecordUI> m_records = [];
    private SceneObject m_joinContainer = null!;
    private JustButton m_btnJoin = null!;
    private SceneObject withHeart = null!;
    private SceneObject noHeart = null!;
    private Label m_txtJoin = null!;

    /// <summary>It hangs from the lower edge of its parent and slides up from there.</summary>
    public static RaceBottomUI Build()
    {
        var clock = Theme.Clock(230, 56).Top(-40);
        var view = new RaceBottomUI { m_txtDuration = clock.label, m_records = [ParticipantRecordUI.Build().Off()] };
        view.m_recordsContainer = Ui.Row("Participants", 14).Shift(0, 2).With([view.m_records[0]]);
        view.m_joinContainer = Ui.Box("Invitation").With([
            view.withHeart = PopupRaceStart.LivesBadge(136).Left(34).Shift(0, 10),
            view.noHeart = Ui.Picture("feature-race", 150).Left(28).Shift(0, 4).Owner,
            view.m_txtJoin = Ui.Text("", 38, TextStyle.Label with { WrapsFirst = true }).Height(150).FillWidth(190, 320),
            view.m_btnJoin = Theme.Button("", ButtonColor.Green, 280, 124).Named("Join race").Localize(CompetitionTexts.Join).Right(30),
        ]);
        // The slide starts at y = -210 - 60 = -270. As the box stands 14 above the parent's edge,
        // the plate's top begins at 14 + 210 - 270 = -46, out of sight below it.
        view.m_plate = Ui.Box("Plate").With([
            new Image("race-plate"),
            new SlideIn { From = new(0, -Height - 60), Seconds = .4f },
            view.m_recordsContainer,
            view.m_joinContainer,
            clock,
        ]);
        Ui.Box("Race", 1000, Height).Bottom(14).With([view, view.m_plate]);
        return view;
    }
}
