/*
 * Searches the reward tables for an avatar frame and returns the localized name of the first
 * source that gives it, which FrameSelection shows when a locked frame is tapped.
 */
namespace LiveOps.UI;

/// <summary>Tells where the player can get an avatar frame.</summary>
internal static class FrameOrigin
{
    /// <summary>Names what has the frame among its prizes; null when nothing has.</summary>
    public static string? Find(int frame)
    {
        var sheets = DataConfigCollection.Instance;
        // The order of the checks decides: a frame given by both a race and a star chest is named
        // after the race, with its round in Roman numerals.
        if (Array.Find(sheets.remote.race_rewards_config.value.configs, Gives) is { } race)
            return LocalizationLiveOps.Get(LocalizationLiveOps.grill_rush_x, Roman.To(race.round));
        if (Array.Exists(sheets.remote.star_chests_config.value.configs, Gives)) return LocalizationCommon.Get(LocalizationCommon.Star_Chest);
        if (sheets.deliveryChampRws.Exists(Gives)) return LocalizationLiveOps.Get(LocalizationLiveOps.delivery_cup_started);
        if (sheets.blitzRws.Exists(Gives)) return LocalizationLiveOps.Get(LocalizationLiveOps.chili_champ_title);
        if (sheets.leaderboardRws.Exists(Gives)) return LocalizationLiveOps.Get(LocalizationLiveOps.weekly_contest);
        if (sheets.IsBattlePassExclusive(IDs.RwType.r_AvatarFrame, frame)) return LocalizationLiveOps.Get(LocalizationLiveOps.battle_pass);
        return null;

        // Type and id must both match, because avatars and frames are each numbered from 0.
        bool Gives(RewardsConfig prize) => Array.Exists(prize.GetRewards(), row => row.type == IDs.RwType.r_AvatarFrame && row.id == frame);
    }
}
