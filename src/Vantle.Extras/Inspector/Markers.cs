/*
 * Declares attributes that hold constant arguments on a field, or on a method for the inspector
 * button, until a tool reads them back through reflection. Each may appear once per member, since
 * AllowMultiple is left at its default of false. Arguments are stored as given, except that
 * CommentAttribute composes its text and DisplayEnumAttribute checks its type.
 */
namespace Vantle.Inspector;

// Markers for authoring tools. They carry values and have no effect in the running game.

[AttributeUsage(AttributeTargets.Field)]
public sealed class CreateSettingsAssetAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class ExposeSettingsAssetAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class HighlightAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class SingleLayerAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class TextFontMaterialsAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class TimeStampAttribute : Attribute;

[AttributeUsage(AttributeTargets.Method)]
public sealed class InspectorButtonAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class AutoFillAttribute(string path = "") : Attribute
{
    public string Path { get; } = path;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class CommentAttribute(string comment, string tooltip = "") : Attribute
{
    /// <summary>
    /// The suffix signals that a tooltip exists: "Speed" with "In metres" gives ("Speed [?]", "In
    /// metres"), while a null or empty tooltip leaves "Speed" unchanged.
    /// </summary>
    public readonly (string Text, string Tooltip) content = (string.IsNullOrEmpty(tooltip) ? comment : comment + " [?]", tooltip);
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class SeparatorAttribute(string title = "") : Attribute
{
    public readonly string title = title;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowIfAttribute(string conditionMemberName) : Attribute
{
    /// <summary>
    /// Held as a string because attribute arguments must be constants; passing nameof(...) lets the
    /// compiler catch a renamed member.
    /// </summary>
    public string ConditionMemberName { get; } = conditionMemberName;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteBoxAttribute(float width, float height) : Attribute
{
    public readonly float width = width;
    public readonly float height = height;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class TagSelectorAttribute : Attribute
{
    /// <summary>
    /// Must stay public and writable to be set as a named argument, as in
    /// [TagSelector(UseDefaultTagFieldDrawer = true)]; otherwise it is false.
    /// </summary>
    public bool UseDefaultTagFieldDrawer;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class DisplayEnumAttribute : Attribute
{
    /// <summary>
    /// Runs when reflection creates the attribute, not at compile time, so typeof(int) compiles and
    /// throws only once the attribute is read.
    /// </summary>
    public DisplayEnumAttribute(Type enumType) =>
        EnumType = enumType.IsEnum ? enumType : throw new ArgumentException("EnumType must be an enum type.");
    public DisplayEnumAttribute(string methodName) => MethodName = methodName;

    /// <summary>
    /// Each constructor fills one of these two properties and leaves the other null, which tells a
    /// reader which form was used.
    /// </summary>
    public Type? EnumType { get; }
    public string? MethodName { get; }
}
