namespace LiveOps.Utility;

/// <summary>Ids from an object's place in the hierarchy, which stay the same when its scene is built again.</summary>
public static class GameHelper
{
    /// <summary>32-bit FNV-1a over the text's UTF-16 units: the same in every launch.</summary>
    public static uint Fnv1aHash32(string s)
    {
        var hash = 2166136261;
        foreach (var unit in s) hash = unchecked((hash ^ unit) * 16777619);
        return hash;
    }

    /// <summary>"Canvas/Header/Coins"; empty for none.</summary>
    public static string GetHierarchyPath(Transform? t) =>
        t == null ? "" : t.Parent == null ? t.Owner.Name : $"{GetHierarchyPath(t.Parent)}/{t.Owner.Name}";
}
