namespace Vantle.Inspector;

/// <summary>Marks a text as a tag, for an authoring tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TagSelectorAttribute : Attribute
{
    public bool UseDefaultTagFieldDrawer;
}
