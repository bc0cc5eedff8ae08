namespace LiveOps;

/// <summary>The texts of the timed events.</summary>
public sealed class LocalizationLiveOps : LocalizationTable<LocalizationLiveOps, LocalizationLiveOpsText>
{
    // The numbers are places in the text files: new texts join at the end.
    public const int
        warning_lose = 0, bp_start = 1, Beat_Levels = 2, Collect_stars = 3, Unlock_Rewards = 4, bp_intro_desc = 5, bp_sale_title = 6,
        bp_sale_reward_1 = 7, bp_sale_reward_2 = 8, bp_end = 9, unlock_bp = 10, unlock_bp_desc = 11, congratulation = 12,
        battle_pass = 13, activate = 14, activated = 15, not_bought_bonus_bank_desc = 16, bought_bonus_bank_desc = 17,
        claimed_bonus_bank_reward = 18, exclusive_rewards = 19, maximum_heart = 20, special_frame_avatar = 21, skip_2_stages = 22,
        Bonus_Bank = 23, Race_Round_Rule_X_Msg = 24, Race_Win_1st_Place_Msg = 25, Race_Lose_Msg = 26, race_first_place_bubble = 27,
        stage_x = 28, grill_rush_x = 29, searching_for_opponent = 30, race_tut_des1 = 31, race_tut_des2 = 32, play_now = 33,
        Race_Join_Msg = 34, Join_15_min_race = 35, leaderboard = 36, weekly = 37, weekly_contest = 38, friend = 39, players = 40,
        leaderboard_des = 41, world = 42, top = 43, bottom = 44, friend_list = 45, add_friends = 46, invite_friends = 47,
        require_internet = 48, take_the_lead = 49, leader_board_des2 = 50, team = 51, collection = 52, chili_champ_title = 53,
        chili_champ_des_start = 54, chili_champ_des_main = 55, chili_champ_tut2 = 56, chili_champ_tut4 = 57, chili_champ_tut5 = 58,
        magic_pot = 59, magic_pot_start = 60, quit_magic_pot = 61, quit_magic_pot_1 = 62, quit_magic_pot_2 = 63, magic_pot_end1 = 64,
        magic_pot_end2 = 65, complete_level = 66, magic_pot_info1 = 67, magic_pot_info2 = 68, magic_pot_no_item = 69,
        magic_pot_use_guide = 70, magic_pot_correct_pl = 71, magic_pot_wrong_pl = 72, magic_pot_amz = 73, magic_pot_lastchance = 74,
        magic_pot_tried = 75, macgic_pot_complete = 76, endless_sale_des = 77, endless_sale_end = 78, endless_sale_locked = 79,
        delivery_cup_des = 80, delivery_cup_joined = 81, delivery_cup_started = 82;

    protected override string KeyOf(int id, string name) => id switch
    {
        take_the_lead => "take_the_lead!",
        (>= Bonus_Bank and <= Race_Lose_Msg) or Race_Join_Msg => name.Replace('_', ' '),
        _ => name,
    };
}
