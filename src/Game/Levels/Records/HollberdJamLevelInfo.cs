using Runtime.Gameplay;

/// <summary>The special layout of a level: boxes in a matrix, the tray on a belt, another background.</summary>
public struct HollberdJamLevelInfo
{
    public bool isHollberdJamLevel;
    public CacheLayoutMode cacheLayoutMode;
}
