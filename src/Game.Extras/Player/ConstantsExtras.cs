/*
 * Adds fixed names and limits to Constants through a static extension block, so that callers write
 * Constants.MAX_LIVE as if it were declared there. The members return literals and share no state.
 * Being properties, they cannot stand where the language demands a compile-time constant, such as
 * a case label or an attribute argument.
 */
namespace LiveOps;

/// <summary>Names of languages, of a piggy bank and of lessons, as designers may ask for them.</summary>
public static class ConstantsExtras
{
    extension(Constants)
    {
        // Each language is named in its own words, so the name needs no translation when another
        // language is active.
        public static string LANGUAGE_CN => "简体中文";
        public static string LANGUAGE_DE => "DEUTSCH";
        public static string LANGUAGE_EN => "ENGLISH";
        public static string LANGUAGE_ES => "ESPAÑOL";
        public static string LANGUAGE_FR => "FRANÇAIS";
        public static string LANGUAGE_ID => "BAHASA INDONESIA";
        public static string LANGUAGE_IT => "ITALIANO";
        public static string LANGUAGE_JP => "日本語";
        public static string LANGUAGE_KO => "한국어";
        public static string LANGUAGE_PT => "PORTUGUÊS";
        public static string LANGUAGE_RU => "РУССКИЙ";
        public static string LANGUAGE_TR => "TÜRKÇE";
        public static string LANGUAGE_VI => "TIẾNG VIỆT";

        public static int MAX_LIVE => 5;

        public static string IAP_PIGGY_BANK => "piggy_bank";
        public static string IAP_PIGGY_BANK_ORIGIN => "piggy_bank_origin";
        public static int LEVEL_UNLOCK_PIGGY => 2;
        public static int PIGGY_BANK_MAX => 1500;
        public static int PIGGY_BANK_MIN => 1000;

        public static string EVENT_TUT_STARTED => "tut_started";
        public static string EVENT_TUT_FINISHED => "tut_finished";
        public static string PARAM_TUTORIAL_ID => "tut_id";
    }
}
