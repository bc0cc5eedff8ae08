namespace LiveOps.UI;

/// <summary>An entry of the shop's list that is created only when it is on sale.</summary>
public sealed class SpecialOffer : ICopiedWithOwner
{
    /// <summary>0 for an entry that is no special offer and decides by itself whether it is available.</summary>
    public IDs.Offer id;

    /// <summary>A template, or an object of the scene. Without one, <see cref="templateKey"/> is loaded.</summary>
    public ShopOfferBase? template;

    /// <summary>The name under which the entry's template is registered among the assets.</summary>
    public string? templateKey;

    public ShopOfferBase? instance;

    [NotCopied] private AssetBundleWrap<ShopOfferBase>? templateRef;

    public bool IsLoading => templateRef?.IsLoading == true;

    public void SetParent(SceneObject parent)
    {
        if (templateKey == null) return;
        templateRef ??= new(templateKey);
        templateRef.parent = parent;
    }

    /// <summary>A template that fails to load is logged as a warning and leaves <see cref="instance"/> null.</summary>
    public async Task CreateInstance(SceneObject parent)
    {
        if (instance != null) return;
        if (template != null)
        {
            instance = template.Owner.IsTemplate ? template.Copy(parent) : template;
            return;
        }

        SetParent(parent);
        if (templateRef == null) return;
        try
        {
            await templateRef.LoadAsync(null, parent.DestroyToken);
            instance = templateRef.Instantiate(defaultActive: false);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Warning($"[SpecialOffer] Failed to load the entry of {id}: {error.Message}");
        }
    }

    public void Unload()
    {
        if (templateRef == null) return;
        templateRef.Unload();
        instance = null;
    }
}
