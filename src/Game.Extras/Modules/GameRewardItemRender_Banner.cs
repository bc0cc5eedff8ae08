namespace Orlexia.Shared;

/// <summary>Dresses the reward view on the same object in a banner of two layers.</summary>
public sealed class GameRewardItemRender_Banner : Component
{
    public readonly record struct BannerConfig(Sprite? iconFront, Sprite? iconBack);

    public Image bannerFront = null!;
    public Image bannerBack = null!;
    public BannerConfig bannerGreen;
    public BannerConfig bannerRed;
    private GameRewardItemRender? _render;

    protected override void OnCreated()
    {
        _render = Get<GameRewardItemRender>();
        _render?.RegisterOnDataChange(_ =>
        {
            bannerFront.Sprite = bannerGreen.iconFront;
            bannerBack.Sprite = bannerGreen.iconBack;
        });
    }
}
