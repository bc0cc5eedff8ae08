/*
 * Builds the fixed part of the game screen: head, dock and a layer for flying pictures. Build
 * creates the screen object and nests it in its own tree; Head and Dock run inside that expression
 * and store the controls that the rest of the class listens to and updates. A StallPlace holds one
 * rectangle for a tall window and one for a wide one, each as x, y, width, height. The booster
 * rectangles can change later, through PlaceBoosters.
 */
using Runtime.Gameplay;

namespace Runtime.UI;

public sealed partial class MainScreen
{
    /// <summary>
    /// These controls are filled in while Build runs. Until then they are null or empty, so a
    /// screen made without Build cannot be initialized.
    /// </summary>
    private ImageWithTextLabel _levelPlate = null!;
    private Label _progress = null!;
    private ImageWithTextLabel _coins = null!;
    private Canvas _coinCanvas = null!;
    private JustButton _pauseButton = null!;
    private JustButton _bannerSlotRemoveButton = null!;
    private BoosterButton[] _boosterButtons = [];
    /// <summary>
    /// Runs parallel to _boosterButtons: the same index means the same booster.
    /// </summary>
    private StallPlace[] _boosterPlaces = [];
    private StallPlace _removeButtonPlace = null!;
    private readonly BoosterUnlockAnimation _boosterUnlockAnimation = BoosterUnlockAnimation.Build();
    private ComboDisplay _comboDisplay = null!;
    private SceneObject _flyLayer = null!, _bannerSlot = null!;

    /// <summary>Head and dock, without the popups.</summary>
    public SceneObject Frame { get; private set; } = null!;

    public static SceneObject Build()
    {
        var screen = new MainScreen();
        // The flights are a sibling of the main screen with order 300, above the lifted coin
        // counter's 200, so a flying icon passes over it.
        return Ui.Screen("Game screen").With([
            Ui.Box("Main screen").With([
                new PictureUnits(),
                screen,
                screen.Frame = Ui.Box("Frame").With([
                    new StallUnits(),
                    new Canvas { OverrideSorting = true, SortingOrder = -3 }, // stars are counted above it, and popups open above all
                    screen.Dock().With(new ToggleVisibility()),
                    screen.Head().With(new ToggleVisibility()),
                ]),
            ]),
            Ui.Box("Flights").With([
                new PictureUnits(),
                new Canvas { OverrideSorting = true, SortingOrder = 300 },
                screen._flyLayer = Ui.Box("Layer").With([screen._boosterUnlockAnimation]),
            ]),
        ]);
    }

    private SceneObject Head()
    {
        // Must exist before the tree below, which puts the pill into its image field;
        // UpdateLevelText swaps that sprite. Pill and text keep a common centre in a wide window
        // too: -400 + 292 / 2 and -419 + 330 / 2 are both -254.
        _levelPlate = LevelPlate();
        _pauseButton = HeadParts.Button("icon-pause").Named("Pause");
        _comboDisplay = ComboDisplay.Build();
        _comboDisplay.Owner.Add(new Canvas { OverrideSorting = true, SortingOrder = -1 }); // over the counters of gold and stars
        const float high = HeadParts.CounterHeight;
        // Kept in a local because the row and its Words get separate places.
        var backRow = BackLineViewHandler.Build();
        return Ui.Box("Head").With([
            Plaque(-424, 560, 340, 640),
            StallPlace.Of(_pauseButton, tall: new(14, 10, 90, 80), wide: new(-388, 1020, 124, 116), grows: true),
            StallPlace.Of(GoldenItemDisplay.Build(), tall: new(116, 14, 134, high), wide: new(-388, 910, 268, high)),
            StallPlace.Of(_levelPlate.image = Ui.Box(new Image("pill"), 228, 84),
                tall: new(426, 6, 228, 84), wide: new(-400, 588, 292, 114)),
            StallPlace.Of(_levelPlate, tall: new(426, 6, 228, 84), wide: new(-419, 584, 330, 122), grows: true),
            StallPlace.Of(backRow, tall: new(666, 10, 90, 80), wide: new(-244, 1020, 124, 116), grows: true),
            StallPlace.Of(CoinCounter(), tall: new(772, 14, 292, high), wide: new(-388, 726, 268, high)),
            StallPlace.Of(backRow.Words, tall: new(772, 8, 292, 84), wide: new(-415, 1140, 322, 78)), // coins can wait while it shows
            StallPlace.Of(_comboDisplay, tall: new(110, 8, 310, 82), wide: new(-409, 1216, 310, 82)),
        ]);
    }

    /// <summary>The level, and how much of its food is served.</summary>
    private ImageWithTextLabel LevelPlate()
    {
        // The plate is returned instead of its box, since the caller needs its label and image.
        // Both texts stay empty until the level starts, when UpdateLevelText and ShowProgress
        // write them.
        var plate = new ImageWithTextLabel();
        Ui.Box("Level", 228, 84).With([
            plate,
            plate.label = Ui.Text("", 34, TextStyle.Gold).FillWidth(16).Shift(0, 12),
            _progress = Ui.Text("", 24).FillWidth(16).Shift(0, -18).Named("Progress"),
        ]);
        return plate;
    }

    /// <summary>What lies beside the stall of a wide window lies on a board of its own.</summary>
    private static StallPlace Plaque(float x, float y, float width, float height) =>
        StallPlace.Of(Ui.Box(new Image("board-plaque"), width, height), tall: null, wide: new(x, y, width, height));

    /// <summary>The button that offers to play without ads takes some of their room.</summary>
    private void PlaceBoosters(bool besideButton)
    {
        // Only the tall rectangles change. Beside the button, a fourth booster (i = 3) would span
        // 678 to 878 and clear the button at 920; in the roomier row it would span 804 to 1020 and
        // run into it.
        for (var i = 0; i < _boosterPlaces.Length; i++)
            _boosterPlaces[i].Tall = besideButton ? new(30 + 216 * i, 1753, 200, 142) : new(60 + 248 * i, 1746, 216, 154);
    }

    private SceneObject CoinCounter()
    {
        _coins = HeadParts.Counter("icon-coin").Named("Coins");
        // Only the order is set here. ToggleCoinView switches OverrideSorting, which brings it
        // into force.
        return _coins.Owner.With([_coinCanvas = new Canvas { SortingOrder = 200 }]);
    }

    /// <summary>The counter at the foot of the screen, with a button for each booster.</summary>
    private SceneObject Dock()
    {
        // One button for each enum value, in the order of the values, so a new booster also gets a
        // button and a place here.
        _boosterButtons = [.. Enum.GetValues<IDs.Booster>().Select(BoosterButton.Build)];
        _boosterPlaces = [.. _boosterButtons.Select(static (button, i) =>
            StallPlace.Of(button, tall: null, wide: new(1206, 600 + 182 * i, 216, 154), isInDock: true, grows: true))];
        _bannerSlotRemoveButton = Theme.IconButton("icon-no-ads", ButtonColor.Blue, 120, 110).Named("Remove ads");
        // Starts hidden. KeepBannerRoom shows it and narrows the booster row with the same flag,
        // so the two must change together.
        _removeButtonPlace = StallPlace.Of(_bannerSlotRemoveButton, tall: new(920, 1768, 120, 110), wide: new(1254, 1384, 120, 110),
            isInDock: true, grows: true).Off();
        // The places were made with no tall rectangle, so this has to run after the array is
        // filled.
        PlaceBoosters(besideButton: false);
        var dock = Ui.Box("Dock").With([
            Ui.Box(new Image { Color = "#5A1C3A" }, 0, 400).FillWidth(-20).Top(230).Named("Foot"), // seen under a hidden banner
            Ui.Box(new Image("board-dock"), 0, 232).FillWidth(-20).Top(),
        ]);
        return Ui.Box("Boosters").With([
            StallPlace.Of(dock, tall: new(0, 1704, 0, 216), wide: new(0, 1704, 0, 36), isInDock: true),
            Plaque(1164, 560, 300, 804),
            _bannerSlot = Ui.Box(new Image { Color = "#3B1430" }, 0, 240).FillWidth().Bottom(-240).Named("Banner slot").Owner.Off(),
            .. _boosterPlaces.Select(static place => (UiPart)place.Owner),
            _removeButtonPlace,
        ]);
    }
}
