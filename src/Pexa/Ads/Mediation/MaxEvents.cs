namespace Pexa.Advertisement.Max;

/// <summary>An impression was paid and has been reported.</summary>
public readonly record struct MaxAdImpressionEvent(AdInfo AdInfo, EAdFormat AdFormat) : IEvent;

/// <summary>The game's choice of a strategy, which overrides the remote one. An empty key means no choice.</summary>
public readonly record struct OverrideAdProviderEvent(string? overrideAdProviderKey) : IEvent;
