/*
 * Clears the keys that went down, typed text and pointer changes.
 */
namespace Engine;

public static partial class Input
{
    internal static void Route() { }

    internal static void EndFrame()
    {
        s_went.Clear();
        Typed = "";
        (PointerWentDown, PointerWentUp) = (false, false);
    }
}
