/*
 * Holds one coin report; FirebaseManager.LogEvent takes the first property as the event's name and
 * the rest as parameters.
 */
namespace Analytics;

/// <summary>Coins were won or spent.</summary>
public struct Feature_HARD_CURRENCY
{
    public enum EVENT_NAME { hard_currency }
    /// <summary>
    /// NONE is the zero value, so an action nobody set is left out.
    /// </summary>
    public enum ACTION_NAME { NONE, _in, _out }
    public enum ACTION_TYPE { NONE, _action }

    public EVENT_NAME eventName { get; set; }
    public string? progress { get; set; }
    public string? difficulty { get; set; }
    public string? point { get; set; }
    public string? placement { get; set; }
    public string? currency { get; set; }
    public ACTION_NAME action_name { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public string? group_placement { get; set; }
    public string? value { get; set; }
}
