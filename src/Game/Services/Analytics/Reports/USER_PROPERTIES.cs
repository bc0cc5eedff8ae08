namespace Analytics;

/// <summary>A user property, which the analytics service keeps until it is set again.</summary>
public readonly record struct USER_PROPERTIES(USER_PROPERTIES_TYPE user_properties, string value);

/// <summary>The facts, by the names that the service receives.</summary>
public enum USER_PROPERTIES_TYPE
{
    unlock_level, hard_currency_current, soft_currency_current, status_internet,
    monet_iap, monet_reward_impression, monet_inter_impression, monet_iap_value,
    device_ram, device_chip, device_capacity, device_dpi, user_public_ip,
}
