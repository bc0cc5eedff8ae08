namespace Vantle.UI;

/// <summary>An arranger of interface objects. It moves their anchored positions, and tells each <see cref="ITweenItem"/> of it.</summary>
public abstract class AlignmentUI : AlignmentBase, INeedsRect
{
    /// <summary>Children that keep their places, such as a background.</summary>
    public List<UiRect> exceptions { get; set; } = [];

    // Asking for the rectangle makes one, so every child that takes part has one.
    protected override bool TakesPart(SceneObject child) => base.TakesPart(child) && !exceptions.Contains(child.Rect);
    protected override Vector3 PositionOf(Transform child) => child.Owner.Rect.AnchoredPosition.WithZ();
    protected override void Put(Transform child, Vector3 position) => child.Owner.Rect.AnchoredPosition = position.XY();

    protected override void Tell(List<Transform> children, Action<ITweenItem> notice)
    {
        foreach (var child in children)
            if (child.Owner.Get<ITweenItem>() is { } item) notice(item);
    }
}
