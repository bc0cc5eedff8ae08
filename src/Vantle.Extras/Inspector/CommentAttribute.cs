namespace Vantle.Inspector;

/// <summary>A remark that an authoring tool shows beside a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CommentAttribute(string comment, string tooltip = "") : Attribute
{
    public readonly (string Text, string Tooltip) content = (string.IsNullOrEmpty(tooltip) ? comment : comment + " [?]", tooltip);
}
