namespace Analytics;

/// <summary>A step in the life of an ad. The game does not send it: the SDK has a report of its own under this name.</summary>
public struct Feature_AD_TRACK
{
    public enum EVENT_NAME { ad_track }
    public enum ACTION_NAME { NONE, _request, _load, _load_fail, _show, _show_fail, _click }

    public EVENT_NAME eventName { get; set; }
    public string? network_error_info { get; set; }
    public string? status_internet { get; set; }
    public string? ad_unit_name { get; set; }
    public string? mediation_error_info { get; set; }
    public string? placement { get; set; }
    public string? ad_platform { get; set; }
    public string? ad_source { get; set; }
    public string? ad_format { get; set; }
    public ACTION_NAME action_name { get; set; }
}

/// <summary>The game was uninstalled, as the analytics service records it by itself. The game does not send it.</summary>
public struct Feature_APP_REMOVE
{
    public enum EVENT_NAME { app_remove }

    public EVENT_NAME eventName { get; set; }
}

/// <summary>A purchase, as the analytics service records it by itself. The game does not send it.</summary>
public struct Feature_IN_APP_PURCHASE
{
    public enum EVENT_NAME { in_app_purchase }

    public EVENT_NAME eventName { get; set; }
    public string? product_id { get; set; }
    public string? event_value_in_usd { get; set; }
}

/// <summary>A level was played inside an ad. The game does not send it.</summary>
public struct Feature_PLAYABLE_LEVEL
{
    public enum EVENT_NAME { playable_level }

    public EVENT_NAME eventName { get; set; }
}

/// <summary>A session began, as the analytics service records it by itself. The game does not send it.</summary>
public struct Feature_SESSION_START
{
    public enum EVENT_NAME { session_start }

    public EVENT_NAME eventName { get; set; }
}

/// <summary>The first and the last of forty numbered milestones on which ad networks train their campaigns. The game sends none.</summary>
public enum ML_EVENT_TYPE { fs3_force_ad_success_8_s1 = 0, rewardads_2_d0 = 39 }
