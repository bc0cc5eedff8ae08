namespace Engine;

/// <summary>Moves everything that plays clips, once a frame.</summary>
internal static class Animations
{
    public static void Step() { }
}
