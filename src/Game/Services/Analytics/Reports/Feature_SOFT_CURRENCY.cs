/*
 * Holds one report on lives, sent by FirebaseManager.LogEvent with its unset texts and NONE values
 * left out.
 */
namespace Analytics;

/// <summary>Lives were given or lost.</summary>
public struct Feature_SOFT_CURRENCY
{
    public enum EVENT_NAME { soft_currency }
    public enum ACTION_TYPE { NONE, _action }
    public enum ACTION_NAME { NONE, _in, _out }

    /// <summary>
    /// Already soft_currency in a new report, as that member is zero.
    /// </summary>
    public EVENT_NAME eventName { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? group_placement { get; set; }
    public string? value { get; set; }
    public string? placement { get; set; }
    public string? currency { get; set; }
}
