namespace Engine;

/// <summary>The names of the numbers in <see cref="SceneObject.Layer"/>.</summary>
public static class Layers
{
    /// <summary>The number of a layer; −1 for an unknown name.</summary>
    public static int Find(string name) => name switch
    {
        "Default" => 0,
        "UI" => 5,
        "Board" => 7,
        _ => -1,
    };
}
