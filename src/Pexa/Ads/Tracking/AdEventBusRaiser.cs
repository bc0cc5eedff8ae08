namespace Pexa.Advertisement.Max;

/// <summary>Turns the notices of all ads into events on the SDK's bus.</summary>
internal sealed class AdEventBusRaiser : IAdListener
{
    public void OnLoaded(EAdFormat format, AdInfo ad) => EventBus<AdLoadedEvent>.Raise(new(ad.AdId, format));
    public void OnDisplayed(EAdFormat format, AdInfo ad) => EventBus<AdImpressionEvent>.Raise(new(ad.AdId, format, AdStatic.CurrentAdPosition));
    public void OnRevenuePaid(EAdFormat format, AdInfo ad) => EventBus<AdPaidEvent>.Raise(new(format, ad.Revenue));
    public void OnClicked(EAdFormat format, AdInfo ad) => EventBus<AdClickEvent>.Raise(new(format));
}
