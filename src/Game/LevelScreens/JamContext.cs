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
}
