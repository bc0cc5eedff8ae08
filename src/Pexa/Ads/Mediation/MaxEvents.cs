namespace Pexa.Advertisement.Max;

/// <summary>An impression was paid and has been reported.</summary>
public readonly record struct MaxAdImpressionEvent(AdInfo AdInfo, EAdFormat AdFormat) : IEvent;

/// <summary>The game's wish for a strategy, above the remote one. An empty key says that it has none.</summary>
public readonly record struct OverrideAdProviderEvent(string? overrideAdProviderKey) : IEvent;
