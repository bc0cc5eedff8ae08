/*
 * Joins the boxes of the enabled visuals below an object into one box and finds points on it. The
 * result is a snapshot: combinedBounds and the properties copied from it stay as they are until
 * the next measurement, so measure before asking for an anchor point. SetPosition runs that
 * sequence itself.
 */
namespace Runtime.Utilities;

/// <summary>Measures the box around what its children draw, and places the group by a point of that box.</summary>
public sealed class BoundsCalculator : Component
{
    public Bounds combinedBounds;

    public Vector3 Center { get; set; }
    public Vector3 TopRight { get; set; }
    public Vector3 BotLeft { get; set; }
    public Vector3 Size { get; set; }

    public void CalculateCombinedBounds(Transform[]? excludedRenderers = null)
    {
        // Only a visual's own transform is compared, so the children of an excluded transform
        // still count.
        var boxes = from visual in Owner.GetAllInChildren<Visual>()
                    where visual.Enabled && visual.Owner != Owner && excludedRenderers?.Contains(visual.Transform) != true
                    select Bounds.Of(visual.Bounds, visual.Transform.Position.Z);
        // With nothing to draw, the box has no size and sits at the object's position; SetPosition
        // recognises this case by the zero Size.
        combinedBounds = boxes.DefaultIfEmpty(new(Transform.Position, Vector3.Zero)).Aggregate(static (all, next) => all.Join(next));
        UpdateBoundsProperties();
    }

    public void UpdateBoundsProperties()
    {
        Center = combinedBounds.Center;
        Size = combinedBounds.Size;
        TopRight = combinedBounds.Max;
        BotLeft = combinedBounds.Min;
    }

    public Vector3 GetAnchorWorldPosition(AnchorPoint anchor)
    {
        Vector2 side = anchor switch
        {
            AnchorPoint.Top => new(0, 1),
            AnchorPoint.Bottom => new(0, -1),
            AnchorPoint.Left => new(-1, 0),
            AnchorPoint.Right => new(1, 0),
            AnchorPoint.TopLeft => new(-1, 1),
            AnchorPoint.TopRight => new(1, 1),
            AnchorPoint.BottomLeft => new(-1, -1),
            AnchorPoint.BottomRight => new(1, -1),
            _ => default,
        };
        // A box from (0, 0) to (4, 2) has centre (2, 1) and extents (2, 1), so BottomRight gives
        // (4, 0).
        return combinedBounds.Center + combinedBounds.Extents * side.WithZ();
    }

    /// <summary>Moves the object so that this point of its box lands on the target.</summary>
    public void SetPosition(Vector3 targetPosition, AnchorPoint anchor, Transform[]? excludedRenderers = null)
    {
        CalculateCombinedBounds(excludedRenderers);
        if (Near.Equal(Size, Vector3.Zero))
        {
            Log.Warning("Cannot set position because there are no active child renderers to calculate bounds from.");
            return;
        }
        Transform.Position += targetPosition - GetAnchorWorldPosition(anchor);
        // The children moved along with the object, which leaves the first measurement out of
        // date.
        CalculateCombinedBounds(excludedRenderers);
    }
}
