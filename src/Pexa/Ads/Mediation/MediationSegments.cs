namespace Pexa.Advertisement.Max;

/// <summary>A mark by which the mediation chooses the player's waterfall.</summary>
public sealed record MediationSegment(int Key, IReadOnlyList<int> Values);

/// <summary>All segments that the player belongs to.</summary>
public sealed record MediationSegments(IReadOnlyList<MediationSegment> Segments);
