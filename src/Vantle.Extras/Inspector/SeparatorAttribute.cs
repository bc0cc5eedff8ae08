namespace Vantle.Inspector;

/// <summary>A line, with or without a title, that an authoring tool draws above a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SeparatorAttribute(string title = "") : Attribute
{
    public readonly string title = title;
}
