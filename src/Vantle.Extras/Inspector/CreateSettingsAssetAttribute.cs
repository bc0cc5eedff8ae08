namespace Vantle.Inspector;

/// <summary>Asks an authoring tool to offer creating the settings asset of an empty field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CreateSettingsAssetAttribute : Attribute;
