namespace Analytics;

/// <summary>A purchase, as the analytics service records it by itself. The game does not send it.</summary>
public struct Feature_IN_APP_PURCHASE
{
    public enum EVENT_NAME { in_app_purchase }

    public EVENT_NAME eventName { get; set; }
    public string? product_id { get; set; }
    public string? event_value_in_usd { get; set; }
}
