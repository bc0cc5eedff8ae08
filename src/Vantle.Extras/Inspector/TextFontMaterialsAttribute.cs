namespace Vantle.Inspector;

/// <summary>Marks a field as one of a font's looks, for an authoring tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextFontMaterialsAttribute : Attribute;
