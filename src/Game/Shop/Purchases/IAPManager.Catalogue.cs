namespace Vantle.Service;

// Products and their prices.
public sealed partial class IAPManager
{
    private readonly RPlayerPrefDict<string, string> m_cacheLocalizedPrices = new(nameof(m_cacheLocalizedPrices));

    /// <summary>Null before the store has initialised, and for an id that it does not know.</summary>
    public StoreProduct? GetProduct(string productId) => m_storeController?.Find(productId);

    /// <summary>The store's price text. Until the store supplies one, the text of an earlier run; null when there is none.</summary>
    public string? GetProductLocalizedPrice(string productId)
    {
        var product = GetProduct(productId);
        if (m_storeController != null && product == null) return null;

        var cached = m_cacheLocalizedPrices.Contain(productId) ? m_cacheLocalizedPrices[productId] : null;
        if (product is not { PriceText.Length: > 0 }) return cached;
        if (product.PriceText != cached) m_cacheLocalizedPrices[productId] = product.PriceText;
        return product.PriceText;
    }

    /// <summary>The price as a number, or 0 when the store has given none.</summary>
    /// <param name="productId">The product.</param>
    /// <param name="firstSymbol">The currency sign before the number, or a blank.</param>
    /// <param name="lastSymbol">The currency sign behind the number, or a blank.</param>
    public decimal GetProductLocalizedPrice(string productId, out char firstSymbol, out char lastSymbol)
    {
        firstSymbol = ' ';
        lastSymbol = ' ';
        if (GetProductLocalizedPrice(productId) is not { Length: > 0 } text) return 0;
        if (!char.IsDigit(text[0])) firstSymbol = text[0];
        if (!char.IsDigit(text[^1])) lastSymbol = text[^1];
        return GetProduct(productId)?.Price ?? 0;
    }

    public bool IsPurchasedProductDeferred(string productId) => GetProduct(productId) is { } product && IsDeferred(product);

    public bool IsSubscribedTo(StoreProduct? product) => product?.Receipt != null && m_storeExtensions?.IsSubscribed(product) == true;

    public bool IsSubscribedTo(string productId) => IsSubscribedTo(GetProduct(productId));

    /// <summary>Null when the store has no introductory price for the product.</summary>
    public string? GetIntroductoryPriceForProduct(string productId)
    {
        if (m_storeExtensions == null) return null;
        var entry = m_storeExtensions.GetIntroductoryPrice(productId);
        Debug.Log("Introductory Price Information for " + productId + ": " + entry);
        return entry;
    }

    public void FetchAdditionalProducts(string productId, ProductType productType)
    {
        Debug.Log("Fetching additional products in progress");
        if (m_storeController == null) OnFailure(nameof(InitializationFailureReason.PurchasingUnavailable), "");
        else m_storeController.FetchAdditionalProduct(productId, productType, OnSuccess, OnFailure);

        static void OnSuccess() => Debug.Log("Successfully fetched additional products");

        static void OnFailure(string reason, string message) =>
            Debug.LogError("Fetching additional products failed: " + reason + "." + Details(message));
    }

    public void RefreshAppReceipt(Action<string> onSuccess, Action<string> onFailure) =>
        m_storeExtensions?.RefreshAppReceipt(onSuccess, onFailure);

    private bool IsDeferred(StoreProduct product) => m_storeExtensions?.IsPurchasedProductDeferred(product) == true;
}
