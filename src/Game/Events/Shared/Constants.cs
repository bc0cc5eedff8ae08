namespace LiveOps;

/// <summary>Fixed names and numbers of the timed features.</summary>
public static class Constants
{
    public const string LANGUAGE_CN = "中國人";
    public const string LANGUAGE_DE = "DEUTSCHE";
    public const string LANGUAGE_EN = "ENGLISH";
    public const string LANGUAGE_ES = "ESPAÑOL";
    public const string LANGUAGE_FR = "FRANÇAIS";
    public const string LANGUAGE_ID = "BAHASA INDONESIA";
    public const string LANGUAGE_IT = "ITALIANO";
    public const string LANGUAGE_JP = "日本語";
    public const string LANGUAGE_KO = "대한민국 사람";
    public const string LANGUAGE_PT = "PORTUGUÊS";
    public const string LANGUAGE_RU = "РУССКИЙ";
    public const string LANGUAGE_TR = "TÜRK";
    public const string LANGUAGE_VI = "TIẾNG VIỆT";

    public const int MAX_LIVE = 5;
    public const int DAILY_REWARDS_GROUPS_AMOUNT = 3;
    public const int ONLINE_REWARDS_GROUPS_AMOUNT = 3;

    // Seconds of play until the online gifts are renewed, the next video may be watched, and the free gift returns.
    public const int ONLINE_RW_COUNTDOWN = 86400;
    public const int ONLINE_RW_COUNTDOWN_AD = 0;
    public const int ONLINE_RW_COUNTDOWN_FREE = 3600;

    public const string IAP_PIGGY_BANK = "piggy_bank";
    public const string IAP_PIGGY_BANK_ORIGIN = "piggy_bank_origin";
    public const int LEVEL_UNLOCK_PIGGY = 2;
    public const int PIGGY_BANK_MAX = 1500;
    public const int PIGGY_BANK_MIN = 1000;

    public const string EVENT_TUT_STARTED = "tut_started";
    public const string EVENT_TUT_FINISHED = "tut_finished";
    public const string PARAM_TUTORIAL_ID = "tut_id";
}
