namespace Orlexia.Shared;

/// <summary>The occasions on which a module tries to start its event.</summary>
[Flags]
public enum ECheckActiveTiming
{
    OnGameInitialization = 1,
    OnRemoteConfigFetched = 2,
    OnLevelWin = 4,
}
