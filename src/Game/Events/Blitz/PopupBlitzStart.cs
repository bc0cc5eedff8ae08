/*
 * Builds the popup that invites to the blitz and links it to the standings and the rules. Build
 * sets the text, composes the kitchen scene and hands both sign and scene to the inherited Lay,
 * with a heat scale and the info button.
 */
namespace LiveOps.UI;

/// <summary>Invites to today's blitz.</summary>
public sealed class PopupBlitzStart : LeagueStartPopup
{
    private readonly JustButton m_btnInfo = Theme.InfoButton().Top(64).Left(-26);
    private readonly PopupIntroduction m_popupIntroduction = BlitzParts.Rules();

    protected override ILeagueModel Model => DataManager.Instance.BlitzModel;

    public static SceneObject Build()
    {
        var popup = new PopupBlitzStart();
        popup.m_txtInfo.LocalizeLiveOps(LocalizationLiveOps.chili_champ_des_start);
        var scene = Ui.Box("Kitchen").With([
            Ui.Picture("blitz-bg").Top(-120),
            Theme.Rays(1100).At(150, -60),
            Ui.Picture("blitz-string", 110).At(-300, 0).Top(-190),
            Ui.Picture("blitz-string", 110).At(300, 0).Top(-230),
            BlitzParts.Cook(900, out _).Bottom(44),
        ]);
        // The scale is only a picture here: its slot labels are discarded, and no highlight moves
        // over it.
        return popup.Lay(BlitzParts.Sign(900), scene, BlitzParts.HeatScale(out _).Scale(.9f).Top(730), popup.m_btnInfo);
    }

    /// <summary>
    /// Goes through PanelHome, so nothing opens if the blitz is locked or the menu is not shown.
    /// </summary>
    protected override void ShowStandings(PanelHome home) => home.ShowPanelBlitz(queue: false);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnInfo.Clicked += () => PushPanelToTop(m_popupIntroduction, hidePusher: true);
    }
}
