namespace LiveOps.UI;

/// <summary>
/// The street behind all pages. It keeps its size, so that the stall stands on its ground, and grows only in very wide windows.
/// </summary>
public sealed class HomeStreet : Component, INeedsRect
{
    /// <summary>The width from which on whole neighbours stand beside the buttons.</summary>
    private const float RoomForNeighbours = 3040;

    private static readonly Color s_dusk = "#D8C0E8";

    /// <summary>The lit windows of the far houses, seen from the picture's middle.</summary>
    private static readonly (int X, int Y)[] s_windows =
    [
        (-1706, -29), (-1706, 61), (-1636, 61), (-1516, 111), (-1446, 21), (-1446, 111), (-1226, 71), (-1146, 71), (-1026, 51),
        (-1026, 141), (-756, 111), (-686, 21), (-686, 111), (-486, 5), (-486, 95), (-416, 95), (-288, 37), (302, 57), (420, 125),
        (490, 35), (490, 125), (704, 141), (774, 51), (774, 141), (994, 131), (1064, 131), (1194, 81), (1464, 51), (1464, 141),
        (1534, 141), (1694, 71),
    ];

    private readonly Image[] _windows = [.. s_windows.Select(static place => Ui.Picture("street-window").At(place.X, place.Y))];
    private readonly SceneObject[] _neighbours =
    [
        Neighbour("neighbour-violet-front", "hero-rabbit", "food-08-dango", "food-18-melon").At(-1040, 30),
        Neighbour("neighbour-teal-front", "hero-cat", "food-07-fish", "food-03-octopus").At(1040, 30),
    ];

    public static HomeStreet Build()
    {
        var street = new HomeStreet();
        Ui.Picture("bg-home-wide").Owner.With([
            street,
            .. street._windows.Select(static window => (UiPart)window),
            .. street._neighbours.Select(static neighbour => (UiPart)neighbour),
        ]);
        return street;
    }

    /// <summary>A stall that only wide windows show. It is dimmed a little, so that ours stays the brightest.</summary>
    private static SceneObject Neighbour(string front, string keeper, string leftFood, string rightFood)
    {
        Image[] layers =
        [
            Ui.Picture("neighbour-back"),
            Ui.Picture(keeper, 270).Bottom(154),
            Ui.Picture(front),
            Ui.Picture(leftFood, 96).At(-186, -76),
            Ui.Picture(rightFood, 96).At(186, -76),
        ];
        foreach (var layer in layers) layer.Color = s_dusk;
        return Ui.Box("Neighbour", 600, 560).With([.. layers.Select(static layer => (UiPart)layer)]).With([
            Ui.Picture("home-lantern", 70).At(-268, 50),
            Ui.Picture("home-lantern", 70).At(268, 50),
        ]);
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    /// <summary>Behind buttons the lights are out: their corners would peep out.</summary>
    protected override void OnLateFrame()
    {
        if (HomeUIRoot.Instance?.PageMain is not { } page) return;
        foreach (var window in _windows) window.Visible = !page.LeftColumn.Covers(window.Rect) && !page.RightColumn.Covers(window.Rect);
    }

    private void Fit()
    {
        var window = ((UiRect)Rect.Parent!).Size;
        var room = window / Rect.Size;
        Rect.LocalScale = new(MathF.Max(1, MathF.Max(room.X, room.Y)));
        foreach (var neighbour in _neighbours) neighbour.SetActive(window.X >= RoomForNeighbours);
    }
}
