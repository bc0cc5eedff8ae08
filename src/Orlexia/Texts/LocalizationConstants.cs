/*
 * Gives the modules constants whose values are the keys that OrlexLocalizationText and
 * IInternalLocalizationProvider look up; a constant's name plays no part in the lookup. Keys
 * gathers the values by reflection over the public static fields, so a new constant joins the list
 * by itself. It reads each one as a raw string constant, so a public static field added here has
 * to be a const string, or reading Keys throws.
 */
using System.Reflection;

namespace Orlexia.Shared;

/// <summary>The keys of the modules' texts. They are never shown: the texts stand in <c>assets/modules/texts</c>.</summary>
public static class LocalizationConstants
{
    public const string USE_YOUR_JAM_TO_FIND_THE_CORRECT_RECIPE = "magic_pot_use_guide";
    public const string CORRECT_PLACE = "magic_pot_correct_pl";
    public const string WRONG_PLACE = "magic_pot_wrong_pl";
    /// <summary>
    /// Shares its key with the constant below, so both give one text and Keys lists it once. To
    /// word them differently, one of them needs a key of its own.
    /// </summary>
    public const string FIND_THE_CORRECT_RECIPE_AND_WIN_AMAZING_REWARDS = "magic_pot_amz";
    public const string COMPLETE_THE_RECIPE_TO_WIN_AMAZING_REWARDS = "magic_pot_amz";
    public const string THIS_IS_YOUR_LAST_CHANCE_TO_USE_JAM = "magic_pot_lastchance";
    public const string YOU_ALREADY_TRIED_THIS_ORDER = "magic_pot_tried";
    public const string BEAT_LEVELS_TO_COLLECT_JAM = "magic_pot_no_item";
    /// <summary>
    /// A key, although it reads like a text. Put on a label directly it would skip the lookup and
    /// stay the same in every language.
    /// </summary>
    public const string TASTY_RECIPE = "Tasty Recipe";
    public const string EVENT_TITLE = "Rodivu Rerur";
    public const string PRIZE_COLON_SPACE_FORMAT0 = "Prize_Colon_Space_Format0";
    public const string CONGRATULATION_EXCLAMATION = "Congratulation Exclamation";
    public const string YOU_COMPLETED_ALL_THE_RECIPES_EXCLAMATION = "You completed all the recipes exclamation";
    public const string YOUR_REMAINING_JAMS_ARE_BR_CONVERTED_TO_TRAY = "Your remaining jams are br converted to Tray";
    public const string TAP_TO_CONTINUE = "Tap to Continue";
    public const string COMPLETE_LEVELS_EXCLAMATION = "Complete Levels exclamation";
    public const string COLLECT_JAMS_EXCLAMATION = "Collect jams exclamation";
    public const string FIND_THE_CORRECT_RECIPE_EXCLAMATION = "Find the Correct Recipe exclamation";
    public const string WIN_REWARDS_EXCLAMATION = "Win rewards exclamation";
    public const string QUIT_EVENT_QUESTION_MARK = "Quit Event question mark";
    public const string FINISHED = "Finished";
    public const string YOU_HAVE_ENOUGH_ELIXIRS_TO_BR_COMPLETE_A_FORMULA_EXCLAMATION =
        "You have enough elixirs to br complete a formula exclamation";
    public const string IF_YOU_QUIT_NOW_YOU_WILL_LOSE_BR_YOUR_ELIXIRS = "If you quit now, you will lose br your elixirs";
    public const string QUIT = "Quit";
    public const string STAY = "Stay";
    /// <summary>
    /// The title is written out inside this key, not built from EVENT_TITLE, so a change to that
    /// constant leaves this one as it is.
    /// </summary>
    public const string EVENT_TITLE_HAS_STARTED_BEAT_LEVELS_TO_BR_COLLECT_JAM_GRAND_PRIZE =
        "Rodivu Rerur has started Beat levels to br collect jam Grand Prize";
    public const string PLAY = "Play";
    public const string EVENT_TITLE_CAPITALIZED = "RODIVU RERUR capitalized";
    public const string EVENT_TITLE_STAGE_15_CONGRATS = "Rodivu Rerur Stage 15 Congrats";
    public const string UIMAGICCAULDRONELIXIRTRAY_CORRECT_TOOLTIP = "UIMagicCauldronElixirTray correct tooltip";
    public const string UIMAGICCAULDRONELIXIRTRAY_WRONG_TOOLTIP = "UIMagicCauldronElixirTray wrong tooltip";
    public const string COLLECT = "Collect";
    /// <summary>
    /// TooltipGo builds its button with this key.
    /// </summary>
    public const string GO = "Go";

    /// <summary>Every key once, for tools that check the texts.</summary>
    public static IReadOnlyList<string> Keys =>
    [
        .. typeof(LocalizationConstants).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(static constant => (string)constant.GetRawConstantValue()!)
            .Distinct(),
    ];
}
