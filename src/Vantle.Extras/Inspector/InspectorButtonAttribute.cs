namespace Vantle.Inspector;

/// <summary>Asks an authoring tool for a button that calls a method.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InspectorButtonAttribute : Attribute;
