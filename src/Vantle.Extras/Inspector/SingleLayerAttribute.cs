namespace Vantle.Inspector;

/// <summary>Marks a number as one layer, for an authoring tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SingleLayerAttribute : Attribute;
