/*
 * Numbers the event texts from 0 to 82 and gives each the key by which strings find it.
 * LocalizeLiveOps passes a number to a LocalizationLiveOpsText, which reads the text at that place
 * in the player's language. The base table asks KeyOf for the keys once, during its static set-up,
 * and takes the names from the ID type, so the constants here and the members there must agree in
 * name and number.
 */
namespace LiveOps;

/// <summary>The texts of the timed events.</summary>
public sealed partial class LocalizationLiveOps : LocalizationTable<LocalizationLiveOps, LocalizationLiveOps.ID>
{
    // The numbers are places in the text files. The list is closed: a new text is a Phrase of its feature.
    public const int warning_lose = 0;
    public const int bp_start = 1;
    public const int Beat_Levels = 2;
    public const int Collect_stars = 3;
    public const int Unlock_Rewards = 4;
    public const int bp_intro_desc = 5;
    public const int bp_sale_title = 6;
    public const int bp_sale_reward_1 = 7;
    public const int bp_sale_reward_2 = 8;
    public const int bp_end = 9;
    public const int unlock_bp = 10;
    public const int unlock_bp_desc = 11;
    public const int congratulation = 12;
    public const int battle_pass = 13;
    public const int activate = 14;
    public const int activated = 15;
    public const int not_bought_bonus_bank_desc = 16;
    public const int bought_bonus_bank_desc = 17;
    public const int claimed_bonus_bank_reward = 18;
    public const int exclusive_rewards = 19;
    public const int maximum_heart = 20;
    public const int special_frame_avatar = 21;
    public const int skip_2_stages = 22;
    /// <summary>
    /// Opens the range 23 to 26, whose keys have spaces. KeyOf compares numbers, so a constant
    /// moved into or out of the range changes its key.
    /// </summary>
    public const int Bonus_Bank = 23;
    public const int Race_Round_Rule_X_Msg = 24;
    public const int Race_Win_1st_Place_Msg = 25;
    public const int Race_Lose_Msg = 26;
    public const int race_first_place_bubble = 27;
    public const int stage_x = 28;
    public const int grill_rush_x = 29;
    public const int searching_for_opponent = 30;
    public const int race_tut_des1 = 31;
    public const int race_tut_des2 = 32;
    public const int play_now = 33;
    public const int Race_Join_Msg = 34;
    public const int Join_15_min_race = 35;
    public const int leaderboard = 36;
    public const int weekly = 37;
    public const int weekly_contest = 38;
    public const int friend = 39;
    public const int players = 40;
    public const int leaderboard_des = 41;
    public const int world = 42;
    public const int top = 43;
    public const int bottom = 44;
    public const int friend_list = 45;
    public const int add_friends = 46;
    public const int invite_friends = 47;
    public const int require_internet = 48;
    public const int take_the_lead = 49;
    public const int leader_board_des2 = 50;
    public const int team = 51;
    public const int collection = 52;
    public const int chili_champ_title = 53;
    public const int chili_champ_des_start = 54;
    public const int chili_champ_des_main = 55;
    public const int chili_champ_tut2 = 56;
    public const int chili_champ_tut4 = 57;
    public const int chili_champ_tut5 = 58;
    public const int magic_pot = 59;
    public const int magic_pot_start = 60;
    public const int quit_magic_pot = 61;
    public const int quit_magic_pot_1 = 62;
    public const int quit_magic_pot_2 = 63;
    public const int magic_pot_end1 = 64;
    public const int magic_pot_end2 = 65;
    public const int complete_level = 66;
    public const int magic_pot_info1 = 67;
    public const int magic_pot_info2 = 68;
    public const int magic_pot_no_item = 69;
    public const int magic_pot_use_guide = 70;
    public const int magic_pot_correct_pl = 71;
    public const int magic_pot_wrong_pl = 72;
    public const int magic_pot_amz = 73;
    public const int magic_pot_lastchance = 74;
    public const int magic_pot_tried = 75;
    /// <summary>
    /// The spelling is part of the key, which KeyOf takes over unchanged, so a respelled name would
    /// no longer be found by the old key.
    /// </summary>
    public const int macgic_pot_complete = 76;
    public const int endless_sale_des = 77;
    public const int endless_sale_end = 78;
    public const int endless_sale_locked = 79;
    public const int delivery_cup_des = 80;
    public const int delivery_cup_joined = 81;
    public const int delivery_cup_started = 82;

    /// <summary>
    /// Leaves most names as they are, where LocalizationCommon mostly puts spaces: Beat_Levels
    /// stays "Beat_Levels", but Race_Lose_Msg, the last of the range, becomes "Race Lose Msg".
    /// Race_Join_Msg is listed by itself because its 34 lies outside 23 to 26. The key of
    /// take_the_lead ends in an exclamation mark, which a C# name cannot hold.
    /// </summary>
    protected override string KeyOf(int id, string name) => id switch
    {
        take_the_lead => "take_the_lead!",
        (>= Bonus_Bank and <= Race_Lose_Msg) or Race_Join_Msg => name.Replace('_', ' '),
        _ => name,
    };
}
