namespace Pexa.Advertisement.Max;

/// <summary>The timer that starts further rounds, and how many priced ads are kept.</summary>
public sealed class BFSuperAutoReloadConfig
{
    public bool Enable;
    /// <summary>Seconds of game time.</summary>
    public int ReloadInterval = 99999;
    /// <summary>Timed rounds between two displayed ads; negative for no limit.</summary>
    public int ReloadCount = -1;
    public int MaxCacheCount = 1;
}
