namespace Vantle.UI;

/// <summary>Builds the scroll view around a recycling list.</summary>
public static class RecyclingViews
{
    /// <summary>A list in a clipped window of this size, ready to be placed and to be given its count.</summary>
    /// <example><code>RecyclingViews.Build&lt;OptimizedScrollView&gt;(Cell(), 1080, 180, horizontal: true).Top(400)</code></example>
    public static T Build<T>(OptimizedScrollItem template, float width, float height, float spacing = 0, bool horizontal = false)
        where T : RecyclingView, new()
    {
        var content = Ui.Box("Content", 1, 1);
        var scroll = Ui.Scroll(content, width, height, horizontal);
        var list = new T
        {
            scrollView = scroll,
            container = content.Rect,
            itemTemplate = template,
            spacing = spacing,
        };
        var hangsFrom = new Vector2(.5f, list is VerticalRecyclingView ? 1 : .5f);
        content.Rect.Anchor = hangsFrom;
        content.Rect.Pivot = hangsFrom;
        content.Rect.AnchoredPosition = Vector2.Zero;
        if (list is OptimizedScrollView single) single.Direction = horizontal ? ScrollDirection.Horizontal : ScrollDirection.Vertical;
        scroll.Owner.With([list, template.Off()]);
        return list;
    }
}
