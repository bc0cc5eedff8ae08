using LiveOps;
using Runtime.Gameplay;

namespace Runtime.UI;

public sealed partial class MainScreen
{
    private ImageWithTextLabel _levelPlate = null!;
    private ProgressBar _progress = null!;
    private ImageWithTextLabel _coins = null!;
    private Canvas _coinCanvas = null!;
    private JustButton _pauseButton = null!;
    private JustButton _bannerSlotRemoveButton = null!;
    private BoosterButton[] _boosterButtons = [];
    private readonly BoosterUnlockAnimation _boosterUnlockAnimation = BoosterUnlockAnimation.Build();
    private ComboDisplay _comboDisplay = null!;
    private SceneObject _flyLayer = null!, _bannerSlot = null!;

    public static SceneObject Build()
    {
        var screen = new MainScreen();
        screen._boosterButtons = [.. Enum.GetValues<IDs.Booster>().Select(BoosterButton.Build)];
        return Ui.Screen("Game screen").With([
            Ui.Box("Main screen").With([
                new PictureUnits(),
                screen,
                screen.Dock().With(new ToggleVisibility()),
                screen.Head().With(new ToggleVisibility()),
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
        _levelPlate = Theme.Plate("", 250).Top(20).Named("Level");
        var comboPlace = Ui.Box("Combo place", 244, 92).Top(24).Shift(-272, 0).With(_comboDisplay = ComboDisplay.Build());
        return Ui.Box("Head").With([
            _pauseButton = Theme.IconButton("icon-pause", ButtonColor.Blue, 96, 90).Top(22).Left(24).Named("Pause"),
            comboPlace,
            GoldenItemDisplay.Build(comboPlace).Top(28).Shift(-272, 0),
            _levelPlate,
            _progress = Theme.Bar(200, 44).Top(92).Named("Progress"),
            BackLineViewHandler.Build().Top(25).Shift(186, 0),
            CoinCounter().Top(28).Right(24),
        ]);
    }

    private SceneObject CoinCounter()
    {
        _coins = Theme.Counter("icon-coin").Named("Coins");
        return _coins.Owner.With([_coinCanvas = new Canvas { SortingOrder = 200 }]);
    }

    /// <summary>The counter of wood at the foot of the screen, with a button for each booster.</summary>
    private SceneObject Dock() => Ui.Box("Dock", 0, 248).FillWidth().Bottom().With([
        Ui.Box(new Image("dock"), 0, 360).FillWidth(-14).Top(),
        _bannerSlot = Ui.Box(new Image { Color = "#3B1430" }, 0, 240).FillWidth().Bottom(-240).Named("Banner slot").Owner.Off(),
        Ui.Row("Boosters", 40).Top(44).With([.. _boosterButtons.Select(static b => (UiPart)b)]),
        _bannerSlotRemoveButton = Theme.IconButton("icon-no-ads", ButtonColor.Blue, 68, 64).Named("Remove ads").Right(2).Bottom(2).Off(),
    ]);
}
