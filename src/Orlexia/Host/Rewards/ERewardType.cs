namespace Orlexia.Shared;

/// <summary>The kinds of rewards that modules can grant. A host need not support all of them.</summary>
public enum ERewardType
{
    None = -1, Currency, Booster, PowerUp, InfiniteDuration, Avatar, Frame, Badge, NameStyle, CardPack, RemoveAds,
}
