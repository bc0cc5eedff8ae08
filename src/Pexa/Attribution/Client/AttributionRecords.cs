namespace Pexa.Adjust;

/// <summary>Events in the sandbox are kept out of the real figures.</summary>
public enum AttributionEnvironment { Sandbox, Production }

/// <summary>Where an install came from.</summary>
public sealed record Attribution(string? Campaign);

/// <summary>What the store said of a purchase.</summary>
public sealed record PurchaseVerification(string Status, int Code, string Message);

/// <summary>What the service answered to an event.</summary>
public sealed record EventAnswer(string EventToken, string Timestamp, string Message, Dictionary<string, object?>? JsonResponse);

/// <summary>What the attribution service has to know before it starts, and whom it notifies.</summary>
public sealed record AttributionSettings(
    string AppToken,
    AttributionEnvironment Environment,
    ELogLevel LogLevel,
    Action<EventAnswer> OnEventSuccess,
    Action<EventAnswer> OnEventFailure,
    Action<Attribution> OnAttributionChanged);
