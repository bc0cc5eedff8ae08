namespace LiveOps;

/// <summary>Fixed names and numbers of the timed features.</summary>
public static class Constants
{
    public const int DAILY_REWARDS_GROUPS_AMOUNT = 3;
    public const int ONLINE_REWARDS_GROUPS_AMOUNT = 3;

    // Seconds of play until the online gifts are renewed, the next video may be watched, and the free gift returns.
    public const int ONLINE_RW_COUNTDOWN = 86400;
    public const int ONLINE_RW_COUNTDOWN_AD = 0;
    public const int ONLINE_RW_COUNTDOWN_FREE = 3600;
}
