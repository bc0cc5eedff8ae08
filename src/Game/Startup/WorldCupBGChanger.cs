namespace Runtime;

/// <summary>Gives the image on its object the loading background of the season. Without an image it does nothing.</summary>
public sealed class WorldCupBGChanger : Component
{
    private Image? backgroundImage;

    protected override void OnStart()
    {
        backgroundImage = Get<Image>();
        if (backgroundImage == null) return;
        AssetsCollection.Instance.CacheWorldCupBgConfig();
        RefreshBackground();
    }

    public void RefreshBackground() => backgroundImage?.Sprite = AssetsCollection.Instance.GetLoadingBg();
}
