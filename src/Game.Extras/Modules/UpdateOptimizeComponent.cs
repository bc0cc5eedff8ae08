namespace Orlexia.Shared;

/// <summary>Base of a module's component that works when it is enabled, and then only once an interval.</summary>
public abstract class UpdateOptimizeComponent : Runtime.Utilities.UpdateOptimizeComponent;
