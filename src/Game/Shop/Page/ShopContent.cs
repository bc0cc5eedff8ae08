namespace LiveOps.UI;

/// <summary>
/// The shop's list, on the shop page and in the mini shop. Special offers stand at its top while they are on sale. In a level the
/// list can be folded to two lines.
/// </summary>
public sealed partial class ShopContent : Component, INeedsRect
{
    private const int ALWAYS_VISIBLE_COUNT = 2;
    private const float m_offerScaleDuration = .2f;
    private const float m_offerScaleInterval = .05f;

    private readonly List<SpecialOffer> m_specialOffersOrder = [];
    private readonly List<TopOffer> m_topOffers = [];
    private readonly List<SceneObject> m_moreOffers = [];
    private int m_promotedMoreOfferCount;
    private bool m_destroyed;
    private bool m_started;
    private Sequence? m_resizeTween;

    /// <summary>Whether the list folds. It never does at home.</summary>
    public static bool MoreOfferEnabled => DataManager.Instance.RemoteConfig.more_offers_enabled >= 1 && HomeUIRoot.Instance == null;

    protected override void OnStart()
    {
        m_togMoreOffers.SetSilently(!MoreOfferEnabled);
        m_togMoreOffers.SetActive(MoreOfferEnabled);
        m_togMoreOffers.Changed += TogMoreOffers_ValueChanged;
        foreach (var offer in m_topOffers)
        {
            if (offer.target?.Get<ShopOfferBase>() is { } entry) offer.isAvailable = entry.IsAvailable;
            if (offer.target?.Get<ShopItemBase>() is { } item) item.onClaimed += OnStaticOfferPurchased;
        }
        EventDispatcher.AddListener<SpecialOfferUpdatedEvent>(OnOfferUpdatedEvent);
        m_started = true;
        Open();
    }

    protected override void OnEnabled()
    {
        if (!m_started) return;
        if (MoreOfferEnabled) m_togMoreOffers.SetSilently(false);
        Open();
    }

    protected override void OnDisabled() => StopResizing();

    protected override void OnDestroyed()
    {
        m_destroyed = true;
        foreach (var offer in m_specialOffersOrder) offer.Unload();
        EventDispatcher.RemoveListener<SpecialOfferUpdatedEvent>(OnOfferUpdatedEvent);
        foreach (var offer in m_topOffers)
            if (offer.target?.Get<ShopItemBase>() is { } item) item.onClaimed -= OnStaticOfferPurchased;
    }

    /// <summary>Creates the entries of the special offers that are on sale, and puts them at the top of the list in their order.</summary>
    public async Task LoadOffers()
    {
        var store = DataManager.Instance.Store;
        var insertAt = 0;
        foreach (var offer in m_specialOffersOrder)
        {
            if (offer.IsLoading || (offer.id != 0 && !store.IsSpecialShopItemAvailable(store.GetOffer(offer.id)))) continue;
            await offer.CreateInstance(m_offersContainer.Owner);
            if (m_destroyed) return;
            if (offer.instance is not { } entry) continue;
            if (entry.IsAvailable()) InsertAtTop(entry, insertAt++);
            else entry.SetActive(false);
        }
        m_noAds.SetActive(m_noAds.IsAvailable()); // it gives way to a sale, and comes back after it
        ApplyToggleState(m_togMoreOffers.IsOn);
    }

    /// <summary>Shows the lines that are on sale: all of them, or the first two, topped up from the further ones.</summary>
    public void ApplyToggleState(bool isOn)
    {
        var count = 0;
        foreach (var offer in m_topOffers)
        {
            if (offer.IsOnSale) SetLineActive(offer.target, count++ < ALWAYS_VISIBLE_COUNT || isOn);
            else if (offer.target.IsAlive()) SetLineActive(offer.target, false);
        }

        m_promotedMoreOfferCount = Math.Max(0, ALWAYS_VISIBLE_COUNT - count);
        for (var i = 0; i < m_moreOffers.Count; i++) SetLineActive(m_moreOffers[i], i < m_promotedMoreOfferCount || isOn);
    }

    private void Open()
    {
        LoadOffers().Forget(ToString());
        ApplyToggleState(m_togMoreOffers.IsOn);
        m_layout.Rebuild();
        m_scrollRect.Stop();
        m_offersContainer.AnchoredPosition = Vector2.Zero;
        PopLinesIn();
    }

    private void InsertAtTop(ShopOfferBase entry, int index)
    {
        entry.Owner.SetParent(m_offersContainer.Owner, keepWorldPlacement: false);
        entry.Owner.SiblingIndex = index;
        if (m_topOffers.Exists(offer => offer.target == entry.Owner)) return;
        m_topOffers.Add(new() { target = entry.Owner, isAvailable = entry.IsAvailable });
        PopCardIn(entry.Owner, index);
    }

    private void OnOfferUpdatedEvent(SpecialOfferUpdatedEvent e) => LoadOffers().Forget(ToString());

    private void OnStaticOfferPurchased() => ApplyToggleState(m_togMoreOffers.IsOn);

    private static void SetLineActive(SceneObject line, bool active)
    {
        Tween.KillAll(line);
        line.Scale(active ? 1 : 0);
        line.SetActive(active);
    }

    // The list grows and shrinks when its toggle is switched.

    /// <summary>The lines that come and go with the toggle, from the top down.</summary>
    public List<SceneObject> GetAnimatedOffers() =>
    [
        .. TopLinesOnSale().Skip(ALWAYS_VISIBLE_COUNT)
            .Concat(m_moreOffers.Skip(m_promotedMoreOfferCount))
            .OrderBy(static line => line.SiblingIndex),
    ];

    public float CalculateResizeDuration() => m_offerScaleDuration + m_offerScaleInterval * Math.Max(0, GetAnimatedOffers().Count - 1);

    /// <summary>Null when no top offer is on sale.</summary>
    public UiRect? GetLastAlwaysVisibleOffer() => TopLinesOnSale().Take(ALWAYS_VISIBLE_COUNT).LastOrDefault()?.Rect;

    /// <summary>The list's position that brings the foot of this line to the top of the view, as far as the list can scroll.</summary>
    public float CalculateScrollTargetTop(UiRect? target)
    {
        if (target == null) return 0;
        var foot = target.LocalPosition.Y + target.LocalArea.Min.Y;
        var range = MathF.Max(0, m_offersContainer.Height - m_scrollRect.Viewport.Height);
        return Math.Clamp(m_offersContainer.LocalArea.Max.Y - foot, 0, range);
    }

    public void ResizeMoreOffers(bool show)
    {
        StopResizing();
        var lines = GetAnimatedOffers();
        var oldHeight = m_offersContainer.Height;
        foreach (var line in lines) SetLineActive(line, show);
        m_layout.Rebuild();
        var newHeight = m_offersContainer.Height;
        var scrollTarget = show && lines.Count > 0 ? CalculateScrollTargetTop(GetLastAlwaysVisibleOffer()) : 0;

        m_contentSizeFitter.Enabled = false;
        m_offersContainer.Height = oldHeight;
        m_scrollRect.Stop();
        m_scrollRect.Enabled = false;

        var seconds = CalculateResizeDuration();
        var resize = Tween.Share(seconds, share => m_offersContainer.Height = float.Lerp(oldHeight, newHeight, share));
        m_resizeTween = Sequence.Create()
            .Append(resize.SetEase(Ease.OutQuad))
            .Join(m_offersContainer.TweenAnchoredY(scrollTarget, seconds).SetEase(Ease.OutQuad));
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].Scale(show ? 0 : 1).SetActive(true);
            var scale = lines[i].Transform.TweenScale(show ? 1 : 0, m_offerScaleDuration).SetEase(show ? Ease.OutBack : Ease.InBack);
            m_resizeTween.Insert(i * m_offerScaleInterval, scale);
        }
        m_resizeTween.SetUnscaled().SetTarget(this).OnComplete(() =>
        {
            ApplyToggleState(show);
            RestoreResizeState();
            m_layout.Rebuild();
            m_offersContainer.AnchoredPosition = new(0, scrollTarget);
            m_scrollRect.Stop();
        });
    }

    private void TogMoreOffers_ValueChanged(bool isOn) => ResizeMoreOffers(isOn);

    private void RestoreResizeState()
    {
        m_contentSizeFitter.Enabled = true;
        m_scrollRect.Enabled = true;
    }

    private void StopResizing()
    {
        m_resizeTween?.Kill();
        m_resizeTween = null;
        RestoreResizeState();
    }

    private IEnumerable<SceneObject> TopLinesOnSale() =>
        m_topOffers.Where(static offer => offer.IsOnSale).Select(static offer => offer.target!);
}
