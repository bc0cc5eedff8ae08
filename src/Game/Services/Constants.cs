/// <summary>The places in the game that ask for an interstitial, as reports name them.</summary>
public static class Constants
{
    public const string FA_WinLevel = "FA_WinLevel", FA_Replay = "FA_Replay", FA_ReplayLose = "FA_ReplayLose";
}
