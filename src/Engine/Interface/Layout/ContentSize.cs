namespace Engine;

/// <summary>The preferred sizes of interface objects.</summary>
internal static class ContentSize
{
    /// <summary>
    /// The size that an element's <see cref="LayoutSize"/> asks for, or its text or fitted content, else the given one, else its
    /// current size.
    /// </summary>
    public static float Asked(UiRect element, Axis axis, float? otherwise = null)
    {
        var i = (int)axis;
        var o = element.Owner;
        var asked = o.Get<LayoutSize>() is { Enabled: true } found ? found : null;
        float size;
        if (asked?.Preferred[i] >= 0) size = asked.Preferred[i];
        else if (asked?.Flexible[i] > 0) size = 0;
        else if (o.Get<FitContent>()?.Fits(axis) ?? IsText(element)) size = OfContent(o, axis);
        else if (asked?.Minimum[i] >= 0) size = 0;
        else size = otherwise ?? element.Size[i];
        return MathF.Max(asked?.Minimum[i] ?? 0, size);
    }

    /// <summary>True for a label. Labels take the space they need, and shrink or wrap where there is too little.</summary>
    public static bool IsText(UiRect element) => element.Owner.Get<Label>() != null;

    /// <summary>The size of an object's content: its group's children, its text or its picture.</summary>
    public static float OfContent(SceneObject o, Axis axis)
    {
        if (o.Get<LayoutGroup>() is { Enabled: true } group) return group.Measure(axis);
        if (o.Get<Label>() is { } text)
            return MathF.Ceiling(axis == Axis.Horizontal ? text.PreferredSize().X + 1 : text.PreferredSize(o.Rect.Width).Y);
        return o.Get<Image>()?.Sprite?.Size[(int)axis] ?? o.Rect.Size[(int)axis];
    }
}
