namespace Flintwick.UiKit;

/// <summary>
/// Shrinks its rectangle to one point of the parent, for children to place themselves from, and names its object after it.
/// </summary>
public sealed class UIAnchor : Component, INeedsRect
{
    public AnchorType anchorType;

    protected override void OnStart()
    {
        if (!Enum.IsDefined(anchorType)) throw new ArgumentOutOfRangeException(nameof(anchorType));
        var (row, column) = Math.DivRem((int)anchorType, 3);
        Rect.Anchor = new(column / 2f, 1 - row / 2f);
        Rect.Pivot = Vector2.Zero;
        Rect.OffsetMin = Vector2.Zero;
        Rect.OffsetMax = Vector2.Zero;
        Owner.Name = $"*{anchorType}*";
    }
}

/// <summary>The nine points of a rectangle, row by row from the top.</summary>
public enum AnchorType { TopLeft, Top, TopRight, Left, Center, Right, BotLeft, Bot, BotRight }
