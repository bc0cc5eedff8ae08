using System.Reflection;

namespace Engine;

/// <summary>
/// A few lines that show one thing alone in an interesting state: in a window to click through, and headless in the
/// tests, which tap, wait and look. Stages are static properties of classes marked <see cref="StagesAttribute"/>.
/// </summary>
/// <param name="Show">Puts the thing into the empty active scene.</param>
public sealed record Stage(Action Show)
{
    /// <summary>Class and property name, for example "Button/Pressed".</summary>
    public string Name { get; private init; } = "";
    /// <summary>Seconds after which the thing looks most interesting: the moment for pictures.</summary>
    public float LookAfter { get; init; } = .5f;

    /// <summary>All stages of an assembly, by name.</summary>
    public static IReadOnlyList<Stage> Of(Assembly assembly) =>
    [
        .. from type in assembly.GetTypes()
           where type.GetCustomAttribute<StagesAttribute>() != null
           from property in type.GetProperties(BindingFlags.Static | BindingFlags.Public)
           where property.PropertyType == typeof(Stage)
           let name = type.Name.Replace("Stages", "") + "/" + property.Name
           orderby name
           select (Stage)property.GetValue(null)! with { Name = name },
    ];
}

/// <summary>Marks a static class whose properties are stages.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StagesAttribute : Attribute;
