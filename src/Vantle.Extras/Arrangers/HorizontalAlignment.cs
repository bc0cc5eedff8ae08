namespace Vantle;

/// <summary>A row of objects in the world, level or slanted.</summary>
public sealed class HorizontalAlignment : AlignmentBase
{
    /// <summary>The place in the row that lies on the container's origin.</summary>
    public enum Alignment { Left, Right, Center }

    public Alignment alignmentType { get; set; } = Alignment.Center;
    /// <summary>Below 0 the row runs from right to left.</summary>
    public float cellDistance { get; set; } = 1;
    /// <summary>Children move closer together for good when the row would get longer than this; 0 is no limit.</summary>
    public float maxContainerWidth { get; set; }
    /// <summary>How much higher each child stands than the one before.</summary>
    public float yOffset { get; set; }

    protected override void Put(Transform child, Vector3 position) => child.LocalPosition = position with { Z = 0 };

    protected override Vector2[] PlacesFor(int count)
    {
        cellDistance = LinePlaces.Limited(cellDistance, count, maxContainerWidth);
        return LinePlaces.Row((LineAnchor)alignmentType, count, cellDistance, yOffset);
    }
}
