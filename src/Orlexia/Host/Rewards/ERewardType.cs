namespace Orlexia.Shared;

/// <summary>The kinds of things that modules give. The game knows most of them.</summary>
public enum ERewardType
{
    None = -1, Currency, Booster, PowerUp, InfiniteDuration, Avatar, Frame, Badge, NameStyle, CardPack, RemoveAds,
}
