namespace Orlexia.Shared;

/// <summary>Base of a module's asset collection; it holds the templates of the module's popups.</summary>
public abstract class OrlexAssets(params Popup[] popups)
{
    private readonly Popup[] _popups = popups;

    /// <summary>The instance that the host kept from an earlier showing, or else a new one. Null when there is no such template.</summary>
    public T? InstantiatePopup<T>(string? assetName = null) where T : Popup
    {
        var recycled = IRequiredService<IPopupContainer>.Service.TryGetRecyclePopup(assetName ?? typeof(T).Name);
        if (recycled != null) return recycled as T;
        if (_popups.OfType<T>().FirstOrDefault() is { } template) return template.Copy();
        Log.Error($"[Orlex] Popup template not found: {typeof(T).Name}");
        return null;
    }
}
