namespace Orlexia.Shared;

/// <summary>Provides the host's sprite for a reward.</summary>
public interface ISpriteProviderService
{
    Sprite? GetRewardSprite(IGameRewardData reward);
}
