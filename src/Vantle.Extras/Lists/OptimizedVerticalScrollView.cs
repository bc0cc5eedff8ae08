namespace Vantle.UI;

/// <summary>A recycling vertical list or grid whose cells begin at the edges of its content.</summary>
public sealed class OptimizedVerticalScrollView : VerticalRecyclingView
{
    /// <summary>A grid fills its next row a little early.</summary>
    private const float GridLead = .06f;

    protected override int FirstIndex(float share) => FirstIndexAtShare(totalCellOnRow > 1 ? share + GridLead : share);
}
