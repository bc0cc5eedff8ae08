namespace LiveOps.UI;

/// <summary>The strip of offer buttons on the main page. A button is created when its offer first goes on sale.</summary>
public sealed class PageMainOfferButtons : Component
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

    /// <summary>One entry of the strip: an offer, and the template of its button or a reference to it.</summary>
    public sealed class OfferButton(IDs.Offer offerId)
    {
        public IDs.Offer offerId { get; } = offerId;
        public SpecialOfferButton? template { get; init; }

        /// <summary>Used when there is no <see cref="template"/>.</summary>
        public AssetBundleWrap<SpecialOfferButton>? templateRef { get; init; }

        public SpecialOfferButton? instance { get; private set; }

        public bool IsValid() => template != null || templateRef is { IsKeyValid: true };

        public async Task CreateButton(SceneObject parent)
        {
            instance ??= template?.Copy(parent);
            if (instance == null && templateRef is { IsKeyValid: true, IsLoading: false })
            {
                await templateRef.LoadAsync(null, parent.DestroyToken);
                templateRef.parent = parent;
                instance = templateRef.Instantiate(defaultActive: false);
            }
            SetActive(true);
        }

        public void SetActive(bool active) => instance?.Owner.SetActive(active);

        public void Unload() => templateRef?.Unload();
    }
}
