namespace Vantle.UI;

/// <summary>A row, straight or arched.</summary>
public sealed class HorizontalAlignmentUI : AlignmentUI
{
    /// <summary>The place in the row that lies on the container's middle.</summary>
    public enum Alignment { Left, Right, Center }

    public Alignment alignmentType { get; set; } = Alignment.Center;
    /// <summary>Below 0 the row runs from right to left.</summary>
    public float cellDistance { get; set; } = 100;
    /// <summary>Children move closer together for good when the row would get longer than this; 0 is no limit.</summary>
    public float maxContainerWidth { get; set; }
    /// <summary>Of the whole row, or of the top of its arch.</summary>
    public float height { get; set; }
    /// <summary>The arch: the share of the height, from the first child at 0 to the last one at 1.</summary>
    public Curve? heightCurve { get; set; }

    protected override float FrameSeconds => Time.UnscaledDelta;

    protected override Vector2[] PlacesFor(int count)
    {
        cellDistance = LinePlaces.Limited(cellDistance, count, maxContainerWidth);
        var places = LinePlaces.Row((LineAnchor)alignmentType, count, cellDistance, 0);
        for (var i = 0; i < count; i++) places[i].Y = HeightAt(count < 3 ? .5f : i / (count - 1f));
        return places;
    }

    private float HeightAt(float share) =>
        height > 0 && heightCurve is { Length: >= 2 } ? height * Math.Clamp(heightCurve.Evaluate(share), 0, 1) : height;
}
