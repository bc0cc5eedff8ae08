namespace Engine;

/// <summary>Something with a rectangle that can be placed: an object, or any of its components.</summary>
public interface IPlaced
{
    UiRect Rect { get; }
}

/// <summary>
/// Places objects in their parents. Each axis is independent and centred by default: <c>.Top(40)</c> is centred below the upper edge,
/// <c>.Top(40).Right(20)</c> sits in the corner, <c>.Bottom().FillWidth()</c> is a bar along the bottom. The pivot stays in the middle.
/// </summary>
public static class Placing
{
    /// <summary>Offsets it from the middle of the parent.</summary>
    public static T At<T>(this T part, float x, float y) where T : IPlaced
    {
        part.Rect.Hang(Axis.Horizontal, .5f, x);
        part.Rect.Hang(Axis.Vertical, .5f, y);
        return part;
    }

    /// <summary>Inward from the parent's left side; negative sticks out.</summary>
    public static T Left<T>(this T part, float distance = 0) where T : IPlaced => part.Hang(Axis.Horizontal, 0, distance);
    public static T Right<T>(this T part, float distance = 0) where T : IPlaced => part.Hang(Axis.Horizontal, 1, distance);
    public static T Top<T>(this T part, float distance = 0) where T : IPlaced => part.Hang(Axis.Vertical, 1, distance);
    public static T Bottom<T>(this T part, float distance = 0) where T : IPlaced => part.Hang(Axis.Vertical, 0, distance);

    /// <summary>Moves it from where it was placed.</summary>
    public static T Shift<T>(this T part, float x, float y) where T : IPlaced
    {
        part.Rect.AnchoredPosition += new Vector2(x, y);
        return part;
    }

    /// <summary>As large as the parent, keeping a distance from its sides.</summary>
    public static T Fill<T>(this T part, float margin = 0) where T : IPlaced => part.FillWidth(margin).FillHeight(margin);
    public static T Fill<T>(this T part, Insets margin) where T : IPlaced =>
        part.FillWidth(margin.Left, margin.Right).FillHeight(margin.Bottom, margin.Top);
    public static T FillWidth<T>(this T part, float margin = 0) where T : IPlaced => part.FillWidth(margin, margin);
    public static T FillHeight<T>(this T part, float margin = 0) where T : IPlaced => part.FillHeight(margin, margin);

    public static T FillWidth<T>(this T part, float left, float right) where T : IPlaced
    {
        part.Rect.Stretch(Axis.Horizontal, left, right);
        return part;
    }

    public static T FillHeight<T>(this T part, float bottom, float top) where T : IPlaced
    {
        part.Rect.Stretch(Axis.Vertical, bottom, top);
        return part;
    }

    /// <summary>Another size; the side that it hangs from stays in place.</summary>
    public static T Size<T>(this T part, float width, float height) where T : IPlaced => part.Width(width).Height(height);

    public static T Width<T>(this T part, float width) where T : IPlaced
    {
        part.Rect.Grow(Axis.Horizontal, width);
        return part;
    }

    public static T Height<T>(this T part, float height) where T : IPlaced
    {
        part.Rect.Grow(Axis.Vertical, height);
        return part;
    }

    /// <summary>In a row: takes a share of the width that the others leave.</summary>
    public static T FlexibleWidth<T>(this T part, float weight = 1) where T : IPlaced
    {
        part.Rect.Owner.GetOrAdd<LayoutSize>().Flexible = new(weight, -1);
        return part;
    }

    /// <summary>The point that it turns and grows about, as a share of its size, y up. The rectangle stays where it is.</summary>
    public static T Pivot<T>(this T part, float x, float y) where T : IPlaced
    {
        var rect = part.Rect;
        var pivot = new Vector2(x, y);
        rect.AnchoredPosition += rect.SizeDelta * (pivot - rect.Pivot);
        rect.Pivot = pivot;
        return part;
    }

    public static T Angle<T>(this T part, float degrees) where T : IPlaced
    {
        part.Rect.LocalAngle = degrees;
        return part;
    }

    public static T Scale<T>(this T part, float scale) where T : IPlaced
    {
        part.Rect.LocalScale = new(scale);
        return part;
    }

    public static T Named<T>(this T part, string name) where T : IPlaced
    {
        part.Rect.Owner.Name = name;
        return part;
    }

    /// <summary>Starts switched off.</summary>
    public static T Off<T>(this T part) where T : IPlaced
    {
        part.Rect.Owner.SetActive(false);
        return part;
    }

    private static T Hang<T>(this T part, Axis axis, float side, float distance) where T : IPlaced
    {
        part.Rect.Hang(axis, side, distance);
        return part;
    }
}
