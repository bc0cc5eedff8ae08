namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>A set of layers, one bit for each.</summary>
public readonly record struct LayerMask(int Value);
