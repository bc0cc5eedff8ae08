/*
 * Orders two objects by lifting the deeper one to the other's depth, then both together until they
 * share a parent, where sibling order decides.
 */
namespace Engine;

/// <summary>Which of two objects comes first when the tree is read from top to bottom, parents before children.</summary>
internal static class TreeOrder
{
    public static int Compare(SceneObject a, SceneObject b)
    {
        if (a == b) return 0;
        var depthA = Depth(a);
        var depthB = Depth(b);
        var atA = a;
        var atB = b;
        for (var i = depthA; i > depthB; i--) atA = atA.Parent!;
        for (var i = depthB; i > depthA; i--) atB = atB.Parent!;
        // They meet only if one is the other's ancestor; the shallower comes first, so depths 1
        // and 3 give -2.
        if (atA == atB) return depthA - depthB;
        while (atA.Parent != atB.Parent)
        {
            atA = atA.Parent!;
            atB = atB.Parent!;
        }
        // Roots of different scenes share a null parent, but their sibling indices are not
        // comparable.
        if (atA.Parent == null && atA.Scene != atB.Scene) return atA.Scene == Scenes.Kept ? 1 : -1;
        return atA.SiblingIndex - atB.SiblingIndex;
    }

    private static int Depth(SceneObject o)
    {
        var depth = 0;
        for (var p = o.Parent; p != null; p = p.Parent) depth++;
        return depth;
    }
}
