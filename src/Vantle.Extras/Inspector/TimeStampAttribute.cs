namespace Vantle.Inspector;

/// <summary>Marks a number as a point in time, for an authoring tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TimeStampAttribute : Attribute;
