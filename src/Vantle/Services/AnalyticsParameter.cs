namespace Vantle.Service;

/// <summary>A named value of an analytics event: a text, a double or a long.</summary>
public readonly record struct AnalyticsParameter(string Name, object Value);
