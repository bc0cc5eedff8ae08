namespace LiveOps.UI;

/// <summary>
/// Stacks the buttons of one or more menus along an edge of the main page, where a new button slides in from that edge. All are of one
/// size; those beyond <see cref="Most"/> wait out of sight until there is room.
/// </summary>
public sealed class SideColumn : Component, INeedsRect
{
    /// <summary>What the column takes of the page's width.</summary>
    public const float Width = 208;
    /// <summary>How many buttons find room above the play button.</summary>
    public const int Most = 6;
    private const float TopMargin = 180, OutOfSight = 5000, SlideSeconds = .35f, SlideGap = .05f;

    private readonly HashSet<SceneObject> _placed = [];
    private SceneObject _stack = null!;
    private double _nextSlide;

    /// <summary>The direction of the screen's middle: 1 for the left column, -1 for the right one.</summary>
    public int Inward { get; private init; }
    /// <summary>How many buttons show.</summary>
    public int Count { get; private set; }

    /// <param name="onLeft">Which edge of the page it stands at.</param>
    /// <param name="menus">Objects whose children are buttons, from the top down.</param>
    public static SideColumn Build(bool onLeft, params SceneObject[] menus)
    {
        var column = new SideColumn { Inward = onLeft ? 1 : -1 };
        column._stack = Ui.Box("Stack", Width, 1).Top().With([.. menus.Select(static menu => (UiPart)menu)]);
        var box = Ui.Box(onLeft ? "Left" : "Right", Width, Most * FeatureFace.Height).Top(TopMargin).With([column, column._stack]);
        _ = onLeft ? box.Left() : box.Right();
        return column;
    }

    /// <summary>Whether a thing on the street lies behind the buttons.</summary>
    public bool Covers(UiRect thing)
    {
        var place = Transform.ToLocal(thing.Position).XY();
        var foot = Rect.Height / 2 - Math.Min(Count, Most) * FeatureFace.Height;
        return MathF.Abs(place.X) < (Width + thing.Width) / 2 && place.Y + thing.Height / 2 > foot;
    }

    protected override void OnLateFrame()
    {
        Count = 0;
        for (var m = 0; m < _stack.Children.Count; m++)
        {
            var buttons = _stack.Children[m].Children;
            for (var b = 0; b < buttons.Count; b++)
            {
                if (buttons[b].ActiveSelf) Place(buttons[b], Count++);
                else _placed.Remove(buttons[b]);
            }
        }
    }

    private void Place(SceneObject button, int row)
    {
        if (_placed.Add(button)) SlideIn(button.Rect);
        var y = row < Most ? -(row + .5f) * FeatureFace.Height : OutOfSight;
        button.Rect.AnchoredPosition = button.Rect.AnchoredPosition with { Y = y };
    }

    private void SlideIn(UiRect button)
    {
        _nextSlide = Math.Max(_nextSlide + SlideGap, Time.UnscaledNow);
        button.Owner.At(-Inward * Width, 0);
        button.TweenAnchoredX(0, SlideSeconds).SetDelay((float)(_nextSlide - Time.UnscaledNow)).SetEase(Ease.OutBack).SetUnscaled();
    }
}
