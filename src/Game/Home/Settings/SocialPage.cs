namespace LiveOps.UI;

/// <summary>The game's social page, whose first visit is paid with coins.</summary>
internal static class SocialPage
{
    public static int Reward => Data.RemoteConfig.open_fanpage_coin;
    public static bool IsJoined => Data.MiscModel.data.joinedSocial;

    private static readonly PerRun<bool> s_isOpening = new();
    private static DataManager Data => DataManager.Instance;

    /// <summary>Opens the page in the browser. True for the first visit, whose reward is saved and then shown.</summary>
    public static async Task<bool> Visit(string placement, string group)
    {
        if (s_isOpening.Value) return false; // the second press of a double click
        s_isOpening.Value = true;
        var isOpen = await HousePages.Open(HousePages.Social);
        s_isOpening.Value = false;
        if (!isOpen || IsJoined) return false;
        var given = Data.Transact(() =>
        {
            Data.MiscModel.data.joinedSocial = true;
            return Data.RewardModel.ClaimRewards(placement, group, RewardConfig.Coins(Reward));
        });
        HomeUIRoot.PanelHome?.ShowPopupReward(given);
        return true;
    }
}
