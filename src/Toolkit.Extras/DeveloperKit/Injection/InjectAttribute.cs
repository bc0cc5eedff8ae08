namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>Marks a field or method of a component that receives dependencies.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
