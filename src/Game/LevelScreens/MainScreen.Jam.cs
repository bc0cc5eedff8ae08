/*
 * Switches the stall between its default look and the belt looks, going by the level's
 * cacheLayoutMode. SetupLevelJamContext first rewrites the flag in info, then three steps use mode
 * and flag to toggle backgrounds and tie constraints to the anchors held in Jam. Jam must be set
 * beforehand.
 */
using Runtime.Gameplay;

namespace Runtime.UI;

// Dresses the stall for a level's kind of tray.
public sealed partial class MainScreen
{
    /// <summary>Set by the scene that holds the stall.</summary>
    public JamContext Jam { get; set; } = null!;

    public void SetupLevelJamContext(HollberdJamLevelInfo info)
    {
        // Holes on a belt need the belt under them, whatever the level's other flag says.
        info.isHollberdJamLevel = info.cacheLayoutMode != CacheLayoutMode.DirariDefault;
        SetupCacheProgress(info.cacheLayoutMode);
        SetupBackgroundContext(info.isHollberdJamLevel);
        SetupBoxesAndCachesConstraints(info);
    }

    private void SetupCacheProgress(CacheLayoutMode mode)
    {
        var isOnBelt = mode != CacheLayoutMode.DirariDefault;
        Jam.cacheProgressConstraint.Owner.SetActive(isOnBelt);
        if (isOnBelt) Tie(Jam.cacheProgressConstraint, Jam.cacheProgressAnchors[(int)mode - 1]);
    }

    private void SetupBackgroundContext(bool isHollberdJamLevel)
    {
        foreach (var background in Jam.tavlinorBgs) background.SetActive(!isHollberdJamLevel);
        foreach (var background in Jam.hollberdJamBgs) background.SetActive(isHollberdJamLevel);
    }

    private void SetupBoxesAndCachesConstraints(HollberdJamLevelInfo info)
    {
        // Mode 1 gives index 0, mode 2 index 1. The default mode takes the other anchor below, so
        // its index never reaches boxesHollberdAnchors.
        var belt = (int)info.cacheLayoutMode - 1;
        for (var i = 0; i < Jam.conveyorBeltBgs.Length; i++) Jam.conveyorBeltBgs[i].SetActive(i == belt);
        Tie(Jam.boxesConstraint, info.isHollberdJamLevel ? Jam.boxesHollberdAnchors[belt] : Jam.boxesDirariAnchor);
        Jam.cachesConstraint.IsOn = !info.isHollberdJamLevel;
    }

    private static void Tie(PositionConstraint constraint, Transform anchor)
    {
        // Without this the anchor of the level before would go on pulling beside the new one.
        constraint.ClearSources();
        constraint.AddSource(anchor);
    }
}
