/*
 * Builds the search panel: a row of avatar seats on a plate, the larger middle one for the player,
 * and an empty title that the panel's routines fill.
 */
using LiveOps.UI;

namespace Runtime;

public sealed partial class PanelRaceSearchComponent
{
    private readonly List<AvatarView> m_seats = [];
    private Label m_txtTitle = null!;

    public static SceneObject Build()
    {
        var panel = new PanelRaceSearchComponent();
        var plate = Ui.Box("Seats", 820, 230).Bottom(120).With([new Image("race-plate")]);
        // With four rivals the seats run from -2 to 2, at x -316, -164, 0, 164 and 316; the middle
        // one gets index Count / 2, where ShuffleFaces expects the player.
        for (var seat = -RaceBots.Count / 2; seat <= RaceBots.Count / 2; seat++)
        {
            panel.m_seats.Add(ContestParts.Avatar(seat == 0 ? 176 : 140).At(seat * 152 + Math.Sign(seat) * 12, 6));
            plate.With([panel.m_seats[^1]]);
        }
        panel.m_txtTitle = Ui.Text("", 58, ContestParts.Ink).Height(150).FillWidth(70).Top(850);
        var scene = RaceParts.Harbour(RaceParts.Driver(740).Bottom(10));
        return ContestParts.Invitation(panel, RaceParts.Sign(900), scene, panel.m_txtTitle, plate).Owner;
    }
}
