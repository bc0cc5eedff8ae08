namespace Pexa.Advertisement.Max;

/// <summary>Passes each notice to those who listen to that ad, then to those who listen to all.</summary>
internal sealed class AdCallback : IAdListener
{
    private readonly Dictionary<string, List<IAdListener>> _byId = [];
    private readonly List<IAdListener> _ofAll = [];

    public void Register(string adId, IAdListener listener)
    {
        if (!_byId.TryGetValue(adId, out var listeners)) _byId[adId] = listeners = [];
        listeners.Add(listener);
    }

    public void RegisterForAll(IAdListener listener) => _ofAll.Add(listener);

    public void OnLoaded(EAdFormat format, AdInfo ad) => Tell(ad.AdId, l => l.OnLoaded(format, ad));
    public void OnLoadFailed(EAdFormat format, string adId, AdError error) => Tell(adId, l => l.OnLoadFailed(format, adId, error));
    public void OnDisplayed(EAdFormat format, AdInfo ad) => Tell(ad.AdId, l => l.OnDisplayed(format, ad));
    public void OnDisplayFailed(EAdFormat format, AdInfo ad, AdError error) => Tell(ad.AdId, l => l.OnDisplayFailed(format, ad, error));
    public void OnReceivedReward(AdInfo ad) => Tell(ad.AdId, l => l.OnReceivedReward(ad));
    public void OnHidden(EAdFormat format, AdInfo ad) => Tell(ad.AdId, l => l.OnHidden(format, ad));
    public void OnClicked(EAdFormat format, AdInfo ad) => Tell(ad.AdId, l => l.OnClicked(format, ad));
    public void OnRevenuePaid(EAdFormat format, AdInfo ad) => Tell(ad.AdId, l => l.OnRevenuePaid(format, ad));

    private void Tell(string adId, Action<IAdListener> notice)
    {
        foreach (var listener in (IAdListener[])[.. _byId.GetValueOrDefault(adId) ?? [], .. _ofAll])
        {
            try { notice(listener); }
            catch (Exception error) { Log.Exception(error, "Ads"); }
        }
    }
}
