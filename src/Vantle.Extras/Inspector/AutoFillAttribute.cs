namespace Vantle.Inspector;

/// <summary>Asks an authoring tool to fill an empty field, from a path if one is given.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AutoFillAttribute(string path = "") : Attribute
{
    public string Path { get; } = path;
}
