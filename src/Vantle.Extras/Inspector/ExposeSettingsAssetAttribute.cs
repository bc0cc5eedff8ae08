namespace Vantle.Inspector;

/// <summary>Asks an authoring tool to show the fields of a settings asset in place.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ExposeSettingsAssetAttribute : Attribute;
