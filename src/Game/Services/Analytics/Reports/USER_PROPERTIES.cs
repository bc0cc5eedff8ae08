namespace Analytics;

/// <summary>A fact about the player or the machine, which the service keeps until it hears another.</summary>
public readonly record struct USER_PROPERTIES(USER_PROPERTIES_TYPE user_properties, string value);

/// <summary>The facts, by the names that the service receives.</summary>
public enum USER_PROPERTIES_TYPE
{
    unlock_level, hard_currency_current, soft_currency_current, status_internet,
    device_ram = 8, device_chip, device_capacity, device_dpi,
}
