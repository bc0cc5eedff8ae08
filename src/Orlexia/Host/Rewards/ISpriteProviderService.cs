namespace Orlexia.Shared;

/// <summary>The game's pictures of rewards.</summary>
public interface ISpriteProviderService
{
    Sprite? GetRewardSprite(IGameRewardData reward);
}
