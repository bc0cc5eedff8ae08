namespace Vantle.UI;

/// <summary>A row, straight or arched.</summary>
public sealed class HorizontalAlignmentUI : AlignmentUI
{
    public float cellDistance { get; set; } = 100;
    /// <summary>Children move closer together for good when the row would get longer than this; 0 is no limit.</summary>
    public float maxContainerWidth { get; set; }
    /// <summary>How far the middle of the row rises above its ends.</summary>
    public float archHeight { get; set; }

    protected override Vector2[] PlacesFor(int count)
    {
        if (maxContainerWidth > 0 && cellDistance * count > maxContainerWidth) cellDistance = maxContainerWidth / count;
        var half = (count - 1) / 2f;
        return [.. Enumerable.Range(0, count).Select(i =>
        {
            var side = half > 0 ? (i - half) / half : 0;
            return new Vector2(cellDistance * (i - half), archHeight * (1 - side * side));
        })];
    }
}
