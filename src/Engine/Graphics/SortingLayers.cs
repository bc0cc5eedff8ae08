/*
 * Turns a layer name into its place in the draw order; an unknown name gets place 0, like
 * "Default".
 */
namespace Engine;

/// <summary>The sorting layers in draw order.</summary>
public static class SortingLayers
{
    private static readonly List<string> s_names = ["Default", "Shelves", "UI", "Tutorial"];
    public static int IndexOf(string name) => Math.Max(0, s_names.IndexOf(name));
    public static IReadOnlyList<string> Names => s_names;
}
