namespace Engine;

/// <summary>How large things would like to be.</summary>
internal static class ContentSize
{
    /// <summary>The size that an element asks of its group, else another one: by default the size it has.</summary>
    public static float Asked(UiRect element, Axis axis, float? otherwise = null)
    {
        var i = (int)axis;
        var (minimum, size) = (0f, -1f);
        if (element.Owner.Get<LayoutSize>() is { Enabled: true } asked)
        {
            (minimum, size) = (MathF.Max(0, asked.Minimum[i]), asked.Preferred[i]);
            if (size < 0 && (asked.Minimum[i] >= 0 || asked.Flexible[i] > 0)) size = 0;
        }
        if (element.Owner.Get<FitContent>()?.Fits(axis) == true && size <= 0) size = OfContent(element.Owner, axis);
        return MathF.Max(minimum, size >= 0 ? size : otherwise ?? element.Size[i]);
    }

    /// <summary>What an object shows: its group's children, its text, its picture.</summary>
    public static float OfContent(SceneObject o, Axis axis)
    {
        if (o.Get<LayoutGroup>() is { Enabled: true } group) return group.Measure(axis);
        if (o.Get<Image>() is { Sprite: { } sprite }) return sprite.Size[(int)axis];
        return o.Rect.Size[(int)axis];
    }
}
