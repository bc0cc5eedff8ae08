namespace LiveOps.UI;

/// <summary>
/// Stacks the buttons of one or more menus along an edge of the main page. A new button slides in from that edge, and the column
/// shrinks when they do not all fit.
/// </summary>
public sealed class SideColumn : Component, INeedsRect
{
    /// <summary>What the column takes of the page's width.</summary>
    public const float Width = 204;
    private const float Step = 190, TopMargin = 190, FootMargin = 82, ShadeReach = 160, SlideSeconds = .35f, SlideGap = .05f;

    private readonly HashSet<SceneObject> _placed = [];
    private SceneObject _stack = null!;
    private Image _shade = null!;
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
        column._shade = Ui.Picture("side-shade").Size(2 * Width + 80, 1).At(-column.Inward * Width / 2, 0).Top(-ShadeReach).Off();
        var rect = Ui.Box(onLeft ? "Left" : "Right").With([column, column._shade, column._stack]).Rect;
        rect.AnchorMin = new(onLeft ? 0 : 1, .25f); // it ends above the play button, which hangs at a quarter of the height
        rect.AnchorMax = new(onLeft ? 0 : 1, 1);
        rect.OffsetMin = new(onLeft ? 0 : -Width, FootMargin);
        rect.OffsetMax = new(onLeft ? Width : 0, -TopMargin);
        return column;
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
        _stack.Scale(MathF.Min(1, Rect.Height / (Math.Max(1, Count) * Step)));
        _shade.SetActive(Count > 0);
        _shade.Height(MathF.Min(Rect.Height, Count * Step) + 2 * ShadeReach);
    }

    private void Place(SceneObject button, int row)
    {
        if (_placed.Add(button)) SlideIn(button.Rect);
        button.Rect.AnchoredPosition = button.Rect.AnchoredPosition with { Y = -(row + .5f) * Step };
    }

    private void SlideIn(UiRect button)
    {
        _nextSlide = Math.Max(_nextSlide + SlideGap, Time.UnscaledNow);
        button.Owner.At(-Inward * Width, 0);
        button.TweenAnchoredX(0, SlideSeconds).SetDelay((float)(_nextSlide - Time.UnscaledNow)).SetEase(Ease.OutBack).SetUnscaled();
    }
}
