namespace Vantle.Inspector;

/// <summary>Asks an authoring tool to make a field stand out.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class HighlightAttribute : Attribute;
