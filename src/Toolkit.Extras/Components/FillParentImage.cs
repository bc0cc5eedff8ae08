/*
 * Sizes an image from its parent's rectangle, which Initialize looks up together with the image
 * before AdjustSize picks one of two layouts. Both steps run again under a new parent. The
 * covering layout writes a fixed size, so a parent that is resized later needs another AdjustSize,
 * while the stretched layout follows through its anchors.
 */
namespace Runtime.Utilities;

/// <summary>Makes an image cover its parent in its own proportions, or stretch to the parent's chosen edges.</summary>
public sealed class FillParentImage : Component, INeedsRect
{
    [Flags]
    public enum ExpansionDirection { None = 0, Left = 1, Right = 2, Top = 4, Bottom = 8, Horizontal = 3, Vertical = 12, All = 15 }

    public bool preserveAspect = true;
    public ExpansionDirection expandDirections = ExpansionDirection.All;

    private UiRect? parentRectTransform;
    private Image? image;

    public void Initialize()
    {
        image = Get<Image>();
        parentRectTransform = Transform.Parent as UiRect;
    }

    public void AdjustSize()
    {
        if (parentRectTransform == null) return;
        if (preserveAspect) SetupWithPreserveAspect();
        else SetupWithoutPreserveAspect();
    }

    public void SetupWithPreserveAspect()
    {
        if (parentRectTransform == null || image?.Sprite is not { } sprite) return;
        // With both anchors on one point, SizeDelta is the size itself and not a difference from
        // the parent's.
        Rect.Anchor = new(.5f);
        Rect.AnchoredPosition = Vector2.Zero;
        // A 100 x 50 sprite in a 200 x 200 parent has the ratios 2 and 4; the larger one gives 400
        // x 200, which overlaps at the sides.
        Rect.SizeDelta = Covering(sprite, parentRectTransform.Size);
    }

    public void SetupWithoutPreserveAspect()
    {
        var min = Rect.AnchorMin;
        var max = Rect.AnchorMax;
        // A side that is not chosen keeps its anchor, and the zero offsets below put the edge
        // exactly there: Horizontal with vertical anchors .2 and .8 fills the width and the middle
        // 60 % of the height.
        Rect.AnchorMin = new(Expands(ExpansionDirection.Left) ? 0 : min.X, Expands(ExpansionDirection.Bottom) ? 0 : min.Y);
        Rect.AnchorMax = new(Expands(ExpansionDirection.Right) ? 1 : max.X, Expands(ExpansionDirection.Top) ? 1 : max.Y);
        Rect.OffsetMin = Vector2.Zero;
        Rect.OffsetMax = Vector2.Zero;
    }

    /// <summary>The smallest size in the sprite's proportions that covers an area.</summary>
    internal static Vector2 Covering(Sprite sprite, Vector2 area) => sprite.Size * Quendle.Math.Max(area / sprite.Size);

    protected override void OnCreated() => Initialize();
    protected override void OnStart() => AdjustSize();

    protected override void OnParentChanged()
    {
        Initialize();
        AdjustSize();
    }

    private bool Expands(ExpansionDirection side) => expandDirections.HasFlag(side);
}
