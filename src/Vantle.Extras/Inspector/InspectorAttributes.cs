namespace Vantle.Inspector;

/// <summary>Asks an authoring tool to fill an empty field, from a path if one is given.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AutoFillAttribute(string path = "") : Attribute
{
    public string Path { get; } = path;
}

/// <summary>A remark that an authoring tool shows beside a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CommentAttribute(string comment, string tooltip = "") : Attribute
{
    public readonly (string Text, string Tooltip) content = (string.IsNullOrEmpty(tooltip) ? comment : comment + " [?]", tooltip);
}

/// <summary>Asks an authoring tool to offer creating the settings asset of an empty field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CreateSettingsAssetAttribute : Attribute;

/// <summary>Asks an authoring tool to show the fields of a settings asset in place.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ExposeSettingsAssetAttribute : Attribute;

/// <summary>Asks an authoring tool to make a field stand out.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class HighlightAttribute : Attribute;

/// <summary>Asks an authoring tool for a button that calls a method.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InspectorButtonAttribute : Attribute;

/// <summary>Asks an authoring tool to show a field without letting it be changed.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute : Attribute;

/// <summary>A line, with or without a title, that an authoring tool draws above a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SeparatorAttribute(string title = "") : Attribute
{
    public readonly string title = title;
}

/// <summary>Asks an authoring tool to show a field only while another member is true.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowIfAttribute(string conditionMemberName) : Attribute
{
    public string ConditionMemberName { get; } = conditionMemberName;
}

/// <summary>Marks a number as one layer, for an authoring tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SingleLayerAttribute : Attribute;

/// <summary>The size of the box in which an authoring tool shows a sprite.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteBoxAttribute(float width, float height) : Attribute
{
    public readonly float width = width;
    public readonly float height = height;
}

/// <summary>Marks a text as a tag, for an authoring tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TagSelectorAttribute : Attribute
{
    public bool UseDefaultTagFieldDrawer;
}

/// <summary>Marks a field as one of a font's looks, for an authoring tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextFontMaterialsAttribute : Attribute;

/// <summary>Marks a number as a point in time, for an authoring tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TimeStampAttribute : Attribute;

/// <summary>Asks an authoring tool to show a number as a value of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DisplayEnumAttribute : Attribute
{
    public DisplayEnumAttribute(Type enumType) =>
        EnumType = enumType.IsEnum ? enumType : throw new ArgumentException("EnumType must be an enum type.");
    public DisplayEnumAttribute(string methodName) => MethodName = methodName;

    public Type? EnumType { get; }
    public string? MethodName { get; }
}
