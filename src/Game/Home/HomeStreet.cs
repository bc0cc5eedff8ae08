namespace LiveOps.UI;

/// <summary>
/// The street behind all pages. It keeps its size, so that the stall stands on its ground, and grows only in very wide windows.
/// </summary>
public sealed class HomeStreet : Component, INeedsRect
{
    /// <summary>The width from which on whole neighbours stand beside the buttons.</summary>
    private const float RoomForNeighbours = 3040;

    private static readonly Color s_dusk = "#D8C0E8";

    private readonly SceneObject[] _neighbours =
    [
        Neighbour("neighbour-violet-front", "hero-rabbit", "food-08-dango", "food-18-melon").At(-1040, 30),
        Neighbour("neighbour-teal-front", "hero-cat", "food-07-fish", "food-03-octopus").At(1040, 30),
    ];

    public static HomeStreet Build()
    {
        var street = new HomeStreet();
        Ui.Picture("bg-home-wide").Owner.With([street, .. street._neighbours.Select(static neighbour => (UiPart)neighbour)]);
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

    private void Fit()
    {
        var window = ((UiRect)Rect.Parent!).Size;
        var room = window / Rect.Size;
        Rect.LocalScale = new(MathF.Max(1, MathF.Max(room.X, room.Y)));
        foreach (var neighbour in _neighbours) neighbour.SetActive(window.X >= RoomForNeighbours);
    }
}
