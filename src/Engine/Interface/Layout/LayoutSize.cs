namespace Engine;

/// <summary>Sizes that an element asks of the groups above it, along each axis; −1 means not given.</summary>
public sealed class LayoutSize : Component, INeedsRect
{
    private Vector2 _minimum = new(-1), _preferred = new(-1), _flexible = new(-1);
    private bool _ignore;

    public Vector2 Minimum { get => _minimum; set => Set(ref _minimum, value); }
    public Vector2 Preferred { get => _preferred; set => Set(ref _preferred, value); }
    /// <summary>The element's weight when leftover space is shared out.</summary>
    public Vector2 Flexible { get => _flexible; set => Set(ref _flexible, value); }
    /// <summary>True makes parent groups skip the element, for example a background among the items.</summary>
    public bool Ignore { get => _ignore; set => Set(ref _ignore, value); }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Owner != null) Rect.LayoutChanged();
    }
}
