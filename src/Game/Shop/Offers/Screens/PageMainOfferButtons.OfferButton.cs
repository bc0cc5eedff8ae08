namespace LiveOps.UI;

public sealed partial class PageMainOfferButtons
{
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
