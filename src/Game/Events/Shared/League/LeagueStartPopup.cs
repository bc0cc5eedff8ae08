/*
 * Shows an invitation with a clock and one button, whose caption and target depend on the model's
 * round. A derived class supplies the model, the texts and pictures through Lay, and the way to
 * the standings. The caption is set on enabling, while the target is chosen at the press.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Invites to a league. Its button leads to a level, whose win joins the round, or to the standings once that is done.</summary>
public abstract class LeagueStartPopup : AnimatedPanelController
{
    protected readonly Label m_txtInfo = Ui.Text("", 44, TextStyle.Body).Height(190).FillWidth(90).Top(940);
    private readonly SimpleTextButton m_btnJoin = Theme.Button("", width: 540, height: 170).Named("Join").Bottom(76).Follows(4);
    private readonly ImageWithTextLabel m_clock = Theme.Clock(280).Top(872);

    protected abstract ILeagueModel Model { get; }

    protected abstract void ShowStandings(PanelHome home);

    /// <summary>
    /// The derived parts come first in the list, ahead of the shared clock, text and button.
    /// </summary>
    protected SceneObject Lay(Image sign, SceneObject scene, params ReadOnlySpan<UiPart> parts) =>
        ContestParts.Invitation(this, sign, scene, [.. parts, m_clock, m_txtInfo, m_btnJoin]).Owner;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnJoin.Clicked += BtnJoin_Pressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_btnJoin.Localize(Model.Round.State == LeagueData.State_.Competing ? LocalizationCommon.Continue : LocalizationCommon.Play);
        // The clock gets a function instead of a number, so it can ask the model again as time
        // passes.
        m_clock.label.ShowTimeLeft(() => Model.SecondsLeft);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_popup);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        Model.TrackImpression("_start_popup");
    }

    private void BtnJoin_Pressed()
    {
        // The popup closes even when there is no home panel to lead on from; then the press does
        // nothing more.
        Back();
        if (HomeUIRoot.PanelHome is not { } home) return;
        // Joined is asked now, so a join since the popup was enabled leads to the standings.
        if (Model.Joined) ShowStandings(home);
        else home.ShowPanelStartGame();
    }
}
