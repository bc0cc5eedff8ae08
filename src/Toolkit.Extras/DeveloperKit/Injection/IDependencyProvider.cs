namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>Marks a component that has methods with <see cref="ProvideAttribute"/>.</summary>
public interface IDependencyProvider;
