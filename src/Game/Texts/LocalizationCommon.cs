/*
 * Numbers the shared texts from 0 to 214 and decides the key of each one. Screens pass a constant
 * to Localize, which gives it to a LocalizationCommonText, and that label looks the text up by
 * number through Source. The keys serve callers that name a text by string, which IdOf turns into
 * a number. The base table builds them once, when its static fields are set up: MakeKeys calls
 * KeyOf with each number and name and stores the results in that order. A renamed text therefore
 * gets another key, while a changed number points at another text.
 */
namespace LiveOps;

/// <summary>The texts that all screens share.</summary>
public sealed class LocalizationCommon : LocalizationTable<LocalizationCommon, LocalizationCommonText>
{
    // The numbers are places in the text files: new texts join at the end.
    public const int
        Language = 0, Language_vi = 1, Language_en = 2, Language_es = 3, Language_pt = 4, Language_ru = 5, Language_jp = 6,
        Language_ko = 7, Language_de = 8, Language_tr = 9, Language_id = 10, Language_it = 11, Language_fr = 12, Language_cn = 13,
        Day_X = 14, Feedback = 15, Feedback_Popup_Msg = 16, Daily_Bonus = 17, Send = 18, Refresh_In_X = 19, Collect = 20,
        Your_feedback = 21, Settings = 22, Level_Chest = 23, Star_Chest = 24, Congratulation = 25, Tap_to_continue = 26,
        Leaderboard = 27, World = 28, Masters = 29, Score = 30, Terms_and_conditions = 31, Version_X = 32, Confirm = 33,
        Feedback_Message = 34, Thank_You = 35, Tap_to_open = 36, Day_7_Reward_Msg = 37, Level_Chest_msg = 38, Star_Chest_msg = 39,
        Continue_Q = 40, Claim = 41, Buy = 42, Pause = 43, Resume = 44, Add_Box = 45, Add_box_description = 46, Shovel = 47,
        Shovel_description = 48, Fridge = 49, Fridge_description = 50, Fridge_description_2 = 51, Shuffle = 52,
        Shuffle_description = 53, Plate = 54, Plate_description = 55, Plate_description_2 = 56, Booster_Unlocked = 57,
        Get_Move_Live = 58, Magic_Wand = 59, Magic_Wand_description = 60, Rate_Us = 61, Rate_Us_description = 62, Level_Failed = 63,
        Quit_Level = 64, Select_Booster = 65, Try_Again = 66, Help_Support = 67, Privacy_Policy = 68, Term_of_Use = 69,
        Unlock_at_level_x = 70, Race_Intro_1 = 71, Race_Intro_2 = 72, Race_Intro_3 = 73, Race_Rule = 74, Race_Title = 75,
        Win_Streak_Race_Title = 76, Win_Streak_Race_Intro_1 = 77, Win_Streak_Race_Intro_2 = 78, Win_Streak_Race_Intro_3 = 79,
        Win_Streak_Race_Intro_4 = 80, Win_Streak_Race_Search = 81, Win_Streak_Race_Result_1 = 82, Win_Streak_Race_Result_2 = 83,
        Tap_To_Claim = 84, Grand_Prize = 85, Win_Streak_Race_Failed = 86, Win_Streak_Race_Won = 87, Win_Streak_Rule = 88, Level = 89,
        Levels = 90, Players = 91, Claim_x2 = 92, Coming_soon = 93, Online_Bonus = 94, characters_set = 95, Save_Progress = 96,
        Save = 97, Quit = 98, Home = 99, Start = 100, Finished = 101, Fail_Level = 102, You_Will_Lose = 103, New_Feature = 104,
        Completed = 105, Loading_Level = 106, Level_X = 107, Play = 108, Play_On = 109, Hard = 110, Super_Hard = 111,
        Plates_Are_Empty = 112, Plates_Maxed = 113, Tutorial_Plate = 114, Tutorial_Shovel = 115, Tutorial_Fridge = 116,
        Tutorial_Shuffle = 117, Tutorial_1 = 118, Tutorial_2 = 119, Tutorial_3 = 120, Tutorial_Golden_Item = 121,
        Not_enough_Coins = 122, No_Ads_Available = 123, Require_internet_connection = 124, Purchase_Successful = 125,
        Live_fulled = 126, Buy_Lives = 127, Lives_refilled = 128, Remove_Ads = 129, Remove_Ads_Bundle = 130, Small_Bundle = 131,
        Big_Bundle = 132, Greate_Bundle = 133, Epic_Bundle = 134, Best_Value = 135, Ultimate_Bundle = 136, Keep_Up_Offer = 137,
        Starter_Bundle = 138, Shop = 139, Popular = 140, Onetime_purchase = 141, Buy_Now = 142, Collection_Title = 143,
        Collection_Rule_msg = 144, Edit_Profile = 145, Enter_your_name = 146, Avatar = 147, Frame = 148, Submit = 149,
        Win_Streak_Race_Tut_1 = 150, Win_Streak_Race_Tut_2 = 151, Enter_your_name_Msg = 152, Your_name_Min_Length = 153,
        Enter_Name_Placeholder = 154, Continue = 155, Win_Streak_Race_Failed_Msg = 156, Win_X = 157, Refill = 158, Next_Life_In = 159,
        Lose_Warning_WSR = 160, Lose_Warning_R = 161, Lose_Warning_WSR_R = 162, Lose_Warning_Currency_1 = 163,
        Lose_Warning_Currency_2 = 164, Remove_Ads_Msg = 165, Like = 166, Free = 167, _Get = 168, Full = 169, Autumn_Bundle = 170,
        Seasonal_Bundle = 171, Booster_Bundle = 172, Remove_ads_msg_1 = 173, Remove_ads_msg_2 = 174, Remove_ads_msg_3 = 175,
        Bronze_Deal = 176, Silver_Deal = 177, Golden_Deal = 178, Play_With = 179, Retry_With = 180, Weekend_Offer = 181, Level_0 = 182,
        Unlock_after_clearing_Lv = 183, SpecialLevel = 184, BonusLevel = 185, Open = 186, Tap_To_Close = 187, Active = 188,
        Activated = 189, Tap_to_claim = 190, Are_you_sure = 191, Starter_Pack_2 = 192, More_Offer = 193, first_time_purchase = 194,
        continue_with = 195, win_streak_tutorial = 196, game_good_rate = 197, how_to_rate = 198, comming_soon = 199,
        comming_soon_des = 200, beat_level = 201, win_reward = 202, rank = 203, reward = 204, started = 205, stay = 206,
        msg_purchase_pending = 207, msg_purchase_pending_success = 208, restore_purchase = 209, Congratulation_styled = 210,
        Level_Complete = 211, Hammer = 212, Hammer_description = 213, Rate_Us_thanks = 214;

    /// <summary>
    /// Matches by number: 194 to 202 and 207 to 210, both ends included, keep their names as keys,
    /// underscores and spelling alike, and so do the five listed singly. The first two arms give
    /// keys that no C# name could spell, with a hyphen or a question mark. In all other names
    /// underscores become spaces: Day_X, number 14, gives "Day X", and a text added as 215 would
    /// follow that rule unless it is listed here. The method runs while the table's static fields
    /// are still being set up, so it must not read idString or Source.
    /// </summary>
    protected override string KeyOf(int id, string name) => id switch
    {
        Onetime_purchase => "One-time purchase",
        Are_you_sure => "Are you sure?",
        Continue_Q or characters_set or _Get or Level_0 or Unlock_after_clearing_Lv
            or (>= first_time_purchase and <= win_reward) or (>= msg_purchase_pending and <= Congratulation_styled) => name,
        _ => name.Replace('_', ' '),
    };
}
