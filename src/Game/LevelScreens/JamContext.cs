using Runtime.Gameplay;

namespace Runtime.UI;

/// <summary>The parts of the stall that differ between ordinary levels and those whose tray is a belt.</summary>
/// <remarks>Arrays of belt parts are indexed by the layout mode less one.</remarks>
public sealed class JamContext
{
    public required SceneObject[] tavlinorBgs { get; init; }
    public required SceneObject[] hollberdJamBgs { get; init; }
    public required SceneObject[] conveyorBeltBgs { get; init; }
    public required PositionConstraint boxesConstraint { get; init; }
    public required PositionConstraint cachesConstraint { get; init; }
    public required PositionConstraint cacheProgressConstraint { get; init; }
    public required Transform boxesDirariAnchor { get; init; }
    public required Transform[] boxesHollberdAnchors { get; init; }
    public required Transform[] cacheProgressAnchors { get; init; }

    /// <summary>Ties the box row, the tray and its count to anchors in the scene.</summary>
    public static JamContext Build(Scene scene, BoxesContainer boxes, CacheHoles tray)
    {
        var context = new JamContext
        {
            tavlinorBgs = [tray.RowBackground],
            hollberdJamBgs = [tray.BeltBackground],
            conveyorBeltBgs = [.. tray.SplineContainer.Select(static belt => belt.Owner)],
            boxesConstraint = boxes.Owner.GetOrAdd<PositionConstraint>(),
            cachesConstraint = tray.Owner.Parent!.Parent!.GetOrAdd<PositionConstraint>(),
            cacheProgressConstraint = tray.cacheProgressText.Owner.Parent!.GetOrAdd<PositionConstraint>(),
            boxesDirariAnchor = Anchor("Boxes", 200),
            boxesHollberdAnchors = [.. tray.SplineContainer.Select(belt => Anchor("Boxes over " + belt.Owner.Name, 200))],
            cacheProgressAnchors = [.. tray.SplineContainer.Select(static belt => belt.ProgressAnchor)],
        };
        context.cachesConstraint.AddSource(Anchor("Tray", 384));
        return context;

        Transform Anchor(string name, float y) => scene.Add(new SceneObject(name + " anchor").At(TrayArt.Place(540, y))).Transform;
    }

    /// <summary>Dresses the stall for a level's kind of tray.</summary>
    public void Dress(HollberdJamLevelInfo info)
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
        cacheProgressConstraint.Owner.SetActive(isOnBelt);
        if (isOnBelt) Tie(cacheProgressConstraint, cacheProgressAnchors[(int)mode - 1]);
    }

    private void SetupBackgroundContext(bool isHollberdJamLevel)
    {
        foreach (var background in tavlinorBgs) background.SetActive(!isHollberdJamLevel);
        foreach (var background in hollberdJamBgs) background.SetActive(isHollberdJamLevel);
    }

    private void SetupBoxesAndCachesConstraints(HollberdJamLevelInfo info)
    {
        var belt = (int)info.cacheLayoutMode - 1;
        for (var i = 0; i < conveyorBeltBgs.Length; i++) conveyorBeltBgs[i].SetActive(i == belt);
        Tie(boxesConstraint, info.isHollberdJamLevel ? boxesHollberdAnchors[belt] : boxesDirariAnchor);
        cachesConstraint.IsOn = !info.isHollberdJamLevel;
    }

    private static void Tie(PositionConstraint constraint, Transform anchor)
    {
        constraint.ClearSources();
        constraint.AddSource(anchor);
    }
}
