namespace Orlexia.Shared;

/// <summary>The package's own ids of timed rewards. Configurations use the host's ids, which may differ.</summary>
public enum EInfiniteDurationType { InfiniteLive, InfiniteAvatar, InfiniteFrame, InfiniteBox, InfiniteBadge, InfiniteNameStyle }
