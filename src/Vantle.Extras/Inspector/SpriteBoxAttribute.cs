namespace Vantle.Inspector;

/// <summary>The size of the box in which an authoring tool shows a sprite.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteBoxAttribute(float width, float height) : Attribute
{
    public readonly float width = width;
    public readonly float height = height;
}
