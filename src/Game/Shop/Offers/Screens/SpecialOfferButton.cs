/*
 * Keeps one offer's home button in step with the store. Nothing is refreshed on enabling until the
 * store has called Init. After that, enabling the button or an offer update runs Refresh, which
 * sets the visibility and restarts the countdown routine. The routine hides the button when the
 * time is up, unless the store still has the offer available.
 */
using System.Collections;

namespace LiveOps.UI;

/// <summary>A special offer's button on the main page. It counts the offer's time down, opens its popup and goes with the offer.</summary>
public sealed class SpecialOfferButton : Component, INeedsRect
{
    private IDs.Offer m_offerId;
    private FeatureFace m_face = null!;
    private Routine? m_countdown;
    private bool m_initialized;

    public IDs.Offer OfferId => m_offerId;
    public JustButton BtnOpen => m_face.Button;
    public OfferData? OfferData => StoreModel.GetOffer(m_offerId);
    public OfferConfig? OfferConfig => DataManager.Instance.RemoteConfig.GetOffer(m_offerId);

    private static StoreModel StoreModel => DataManager.Instance.Store;

    public static SpecialOfferButton Build(IDs.Offer offer)
    {
        var face = FeatureFace.Build(OfferLook.Of(offer).Icon, "side-offer");
        var button = new SpecialOfferButton { m_offerId = offer, m_face = face };
        Ui.Box($"Button {offer}", face.Rect.Width, face.Rect.Height).With([button, face]);
        return button;
    }

    protected override void OnCreated()
    {
        EventDispatcher.AddListener<SpecialOfferUpdatedEvent>(OnSpecialOfferUpdatedEvent);
        BtnOpen.Clicked += OpenPopup;
    }

    protected override void OnStart()
    {
        // When the offers are not ready yet, the button hides, and Init later decides through
        // Refresh whether it shows.
        if (!StoreModel.WaitForOffersInitialized(Init)) Owner.SetActive(false);
    }

    protected override void OnEnabled()
    {
        if (m_initialized) Refresh();
    }

    protected override void OnDestroyed()
    {
        // The button may be destroyed while it still waits, and Init must not run on it then.
        StoreModel.StopWaitForOffersInitialized(Init);
        EventDispatcher.RemoveListener<SpecialOfferUpdatedEvent>(OnSpecialOfferUpdatedEvent);
    }

    private void Init()
    {
        m_initialized = true;
        Refresh();
    }

    private void OnSpecialOfferUpdatedEvent(SpecialOfferUpdatedEvent e) => Refresh();

    private void Refresh()
    {
        Owner.SetActive(StoreModel.IsSpecialPopupAvailable(OfferData));
        // Stopped after SetActive, because switching the button on can lead through OnEnabled into
        // a nested Refresh that starts a countdown of its own. This way one routine remains.
        m_countdown?.Stop();
        // Under a hidden page no routine is started; OnEnabled makes up for it when the page
        // returns.
        if (Owner.ActiveInHierarchy && OfferData is { } offer) m_countdown = StartRoutine(IEUpdate(offer));
    }

    private IEnumerator IEUpdate(OfferData offer)
    {
        // No countdown means nothing to count, so the face shows a fixed word and the routine
        // ends. Such a button goes only with a later refresh.
        if (offer.GetEndCountdown() <= 0)
        {
            if (SpecialOfferPopups.IsNoAdsOffer(m_offerId)) m_face.ShowWord(LocalizationCommon.Remove_Ads, TagColor.Red);
            else m_face.ShowWord(ShopTexts.Offer, TagColor.Red);
            yield break;
        }

        // The method itself is passed, not its result, so the face can ask for the current time
        // left.
        m_face.ShowCountdown(offer.GetSecondsLeft, TagColor.Red);
        yield return Pause.While(() => offer.GetEndCountdown() > 0);
        Owner.SetActive(StoreModel.IsSpecialPopupAvailable(offer));
    }

    /// <summary>
    /// Does nothing while there is no home panel.
    /// </summary>
    private void OpenPopup() => HomeUIRoot.PanelHome?.Offers.ShowPopupSpecialOffer(m_offerId).Forget(ToString());
}
