namespace LiveOps.UI;

/// <summary>The strip of offer buttons on the main page. A button is created when its offer first goes on sale.</summary>
public sealed partial class PageMainOfferButtons : Component
{
    private readonly List<OfferButton> m_offerButtons =
        [.. Enum.GetValues<IDs.Offer>().Select(static id => new OfferButton(id) { templateRef = new(OfferTemplates.ButtonKey(id)) })];

    /// <summary>Starts creating the buttons that are due and hides the others.</summary>
    public void CheckButtons()
    {
        var store = DataManager.Instance.Store;
        foreach (var entry in m_offerButtons)
        {
            if (!entry.IsValid()) continue;
            if (store.IsSpecialPopupAvailable(store.GetOffer(entry.offerId))) entry.CreateButton(Owner).Forget(ToString());
            else entry.SetActive(false);
        }
    }

    protected override void OnCreated() => EventDispatcher.AddListener<SpecialOfferUpdatedEvent>(OnSpecialOfferUpdated);

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveListener<SpecialOfferUpdatedEvent>(OnSpecialOfferUpdated);
        foreach (var entry in m_offerButtons) entry.Unload();
    }

    private void OnSpecialOfferUpdated(SpecialOfferUpdatedEvent e) => CheckButtons();
}
