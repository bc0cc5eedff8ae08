namespace Vantle;

/// <summary>A column of objects in the world, upright or slanted.</summary>
public sealed class VerticalAlignment : AlignmentBase
{
    /// <summary>The place in the column that lies on the container's origin.</summary>
    public enum Alignment { Top, Bottom, Center }

    public Alignment alignmentType { get; set; } = Alignment.Center;
    /// <summary>Below 0 the column runs downward.</summary>
    public float rowDistance { get; set; } = -1;
    /// <summary>How much further right each child stands than the one before.</summary>
    public float xOffset { get; set; }

    protected override Vector2[] PlacesFor(int count) => LinePlaces.Column((LineAnchor)alignmentType, count, rowDistance, xOffset);
}
