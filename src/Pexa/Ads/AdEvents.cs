namespace Pexa;

// The ad events that the game can subscribe to without knowing the mediation.

/// <summary>An ad unit has an ad.</summary>
public readonly record struct AdLoadedEvent(string AdUnit, EAdFormat Format) : IEvent;

/// <summary>An ad came on screen. The position is the place in the game that asked for it.</summary>
public readonly record struct AdImpressionEvent(string AdUnit, EAdFormat Format, string Position) : IEvent;

/// <summary>Revenue of one impression in US dollars.</summary>
public readonly record struct AdPaidEvent(EAdFormat Format, double Revenue) : IEvent;

/// <summary>The player has followed an ad.</summary>
public readonly record struct AdClickEvent(EAdFormat Format) : IEvent;

/// <summary>
/// The player is back in the game, or no ad could be shown. Not raised for an interstitial once ads are removed, nor for a video before
/// the mediation has started.
/// </summary>
public readonly record struct AdFullscreenClosedEvent(EAdFormat Format) : IEvent;

/// <summary>Ads can be loaded from now on.</summary>
public readonly record struct MaxInitializedEvent : IEvent;

/// <summary>The same notice for the other platform of <see cref="EAdPlatform"/>. No strategy raises it yet.</summary>
public readonly record struct AdmobInitializedEvent : IEvent;
