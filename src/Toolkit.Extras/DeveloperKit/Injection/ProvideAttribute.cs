namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>Marks a method whose result is the dependency of its declared return type.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ProvideAttribute : Attribute;
