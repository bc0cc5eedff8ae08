namespace Runtime.Common.UI;

/// <summary>The recycling list of the standings screens: space around its cells, and two spare rows above the view.</summary>
public sealed class OptimizedVerticalScrollViewPadded : VerticalRecyclingView
{
    public Insets padding { get; set; }

    public float PadLeft => padding.Left;
    public float PadRight => padding.Right;
    public float PadTop => padding.Top;
    public float PadBottom => padding.Bottom;

    protected override Insets Padding => padding;

    /// <summary>A list in a clipped window of this size, ready to be placed and to be given its count.</summary>
    public static OptimizedVerticalScrollViewPadded Build(OptimizedScrollItem template, float width, float height, float spacing = 0,
        Insets padding = default)
    {
        var list = RecyclingViews.Build<OptimizedVerticalScrollViewPadded>(template, width, height, spacing);
        list.padding = padding;
        return list;
    }

    protected override int FirstIndex(float share) => RowAt(share) * totalCellOnRow - m_totalBuffer;
}
