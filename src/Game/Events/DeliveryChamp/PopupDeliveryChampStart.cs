/*
 * Builds the championship's start popup from the shared league popup and picks its text by the
 * state of the player's round. The base class asks for the standings through ShowStandings, which
 * sends the request on to PanelHome.
 */
namespace LiveOps.UI;

/// <summary>Invites to the delivery championship, and explains it to a player who has joined.</summary>
public sealed class PopupDeliveryChampStart : LeagueStartPopup
{
    protected override ILeagueModel Model => DataManager.Instance.DeliveryChampModel;

    public static SceneObject Build()
    {
        var scene = Ui.Box("Street").With([Ui.Picture("delivery-scene", 846), DeliveryParts.Courier(780).Angle(3).Bottom(6)]);
        var popup = new PopupDeliveryChampStart().Lay(DeliveryParts.Sign(900), scene, Ui.Picture("delivery-awning").Top(782));
        // Needs a child named "Frame" holding an Image, which may be inactive.
        popup.Find("Frame")!.GetInChildren<Image>(includeInactive: true)!.Sprite = Art.Get("delivery-frame");
        return popup;
    }

    protected override void ShowStandings(PanelHome home) => home.ShowPanelDeliveryChamp(queue: false);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Read at each enabling, so the text changes once the player has joined.
        var isCompeting = Model.Round.State == LeagueData.State_.Competing;
        m_txtInfo.LocalizeLiveOps(isCompeting ? LocalizationLiveOps.delivery_cup_joined : LocalizationLiveOps.delivery_cup_des);
    }
}
