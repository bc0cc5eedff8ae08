namespace Engine;

/// <summary>How large things would like to be.</summary>
internal static class ContentSize
{
    /// <summary>The size that an element asks of its group, else another one: by default the size it has.</summary>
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

    /// <summary>Texts take the room they need, and give way where there is too little: they can shrink and wrap.</summary>
    public static bool IsText(UiRect element) => element.Owner.Get<Label>() != null;

    /// <summary>What an object shows: its group's children, its text, its picture.</summary>
    public static float OfContent(SceneObject o, Axis axis)
    {
        if (o.Get<LayoutGroup>() is { Enabled: true } group) return group.Measure(axis);
        if (o.Get<Label>() is { } text)
            return MathF.Ceiling(axis == Axis.Horizontal ? text.PreferredSize().X + 1 : text.PreferredSize(o.Rect.Width).Y);
        return o.Get<Image>()?.Sprite?.Size[(int)axis] ?? o.Rect.Size[(int)axis];
    }
}
