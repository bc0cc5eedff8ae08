/*
 * Creates the popup's scene tree and fills the fields through which the rest of the class reaches
 * it. Build makes the popup object first, then calls Board, Counter, Head and the two point
 * builders, each of which returns its branch and stores the parts needed later. The lists start
 * with a single element, and further ones are shown on demand when a stage is set up or a recipe
 * is brewed. Sizes that depend on the number of colours or the window are set later, by
 * UpdateDefaultTrayScale and LayOutBoard.
 */
namespace Orlexia.MagicCauldron;

// The head clings to the top of the window, counter and hearth to its bottom; the shelves get the height that is left.
public sealed partial class MagicCauldronPopup
{
    /// <summary>
    /// The widest distance between two coasters. UpdateDefaultTrayScale narrows it when the row
    /// would outgrow CounterWidth: at scale 1, five coasters keep 190, since 1032 / 5 is about 206,
    /// while six would get 172.
    /// </summary>
    private const float CoasterStep = 190;
    private const float CounterWidth = 1032;

    /// <summary>The size of the current shelf for 1 to 7 colours.</summary>
    private static readonly float[] sizeConfigs = [1.2f, 1.2f, 1.2f, 1.2f, 1.2f, 1.08f, .96f];
    private static readonly TooltipSpriteOverrideConfig _tooltipSpriteOverrideConfig =
        new() { overrideTextMaxSize = true, textMaxSize = 44 };
    private static readonly TutorialSpriteOverrideConfig _spriteOverrideConfig = new() { overrideTextMaxSize = true, textMaxSize = 52 };

    /// <summary>
    /// The index is the bottle's ID and also its colour number in selections and recipes, because
    /// InitBottles numbers them in list order. Reordering the list would show wrong colours.
    /// </summary>
    private List<UIMagicCauldronElixir> elixirList = [];
    /// <summary>
    /// RefreshPopup puts each bottle on the coaster with its own ID, but a bottle taken back goes
    /// to whichever coaster is free.
    /// </summary>
    private List<UIMagicCauldronElixirTray> elixirDefaultTray = [];
    /// <summary>
    /// This and the other null! fields are set before Build returns, so later code uses them
    /// without checks.
    /// </summary>
    private UiRect elixirDefaultTraysRect = null!;
    /// <summary>
    /// Changes with each wrong guess, so code that awaits has to keep its own reference if it still
    /// needs the old shelf.
    /// </summary>
    private UIMagicCauldronInteractableTray selectingTray = null!;
    /// <summary>
    /// Earlier guesses and hidden spares; the current shelf is kept out of it.
    /// </summary>
    private List<UIMagicCauldronInteractableTray> nonInteractableTrayList = [];
    private ScrollView scrollRect = null!;
    private UiRect contentBot = null!;
    /// <summary>
    /// A child of the content like the shelves, but left out when LayOutBoard stacks them. It is
    /// made taller once the content reaches its height.
    /// </summary>
    private UiRect background = null!;
    private SceneObject nonClickObj = null!;
    private KButton btnClose = null!;
    private KButton btnInfo = null!;
    private KButton btnPage = null!;
    private KButton elixirBtn = null!;
    private CauldronHearth hearth = null!;
    /// <summary>
    /// One point per slot of the recipe, placed anew by PlayAnimCollectBottles; the same goes for
    /// endRewardPoint.
    /// </summary>
    private List<SceneObject> middleRewardPoint = [];
    private List<SceneObject> endRewardPoint = [];
    private SceneObject endObject = null!;
    private UiRect timeRect = null!;
    private Label txtPlayerElixir = null!;

    private UiRect _subAreaRect => hearth.Stage;
    private UiRect _playerElixirDisplay => elixirBtn.Rect;

    internal static MagicCauldronPopup Build()
    {
        // The object has to exist before the tree, because the branch builders are instance
        // methods that write to its fields. The hearth comes along because its two reward parts
        // are needed in different branches.
        var popup = new MagicCauldronPopup
        {
            elixirList = [UIMagicCauldronElixir.Build()],
            hearth = CauldronHearth.Build(out var reward, out var flyingReward),
        };
        Ui.Box(nameof(MagicCauldronPopup)).With([
            new MagicCauldronPopupInitializer { rewardDisplay = new(reward) },
            popup,
            new FadeIn(),
            CauldronUi.Wall(),
            Ui.Box(new Image("soft-light") { Color = "#FF7AE0A0", CatchesPointer = false }, 1900, 1100).Named("Glow").Bottom(380),
            popup.Board(),
            popup.hearth.Owner,
            popup.Counter(),
            popup.Head(),
            CauldronUi.Field("Bottles").Bottom().With(popup.elixirList[0]), // as the coasters, so that they stay on them
            CauldronUi.Field("Celebration").Bottom().With(popup.HoverPoints(), popup.PouringPoints(), flyingReward),
            popup.nonClickObj = Ui.Box("Blocker").Fill(-300).With(new Image { Visible = false }).Off(),
        ]);
        return popup;
    }

    private SceneObject Head()
    {
        var elixir = Theme.Tag("", TagColor.Dark, 200, 66).Named("Elixir count");
        elixir.Owner.With(Ui.Picture("icon-elixir", 96).Left(-36).Shift(0, 8));
        txtPlayerElixir = elixir.label.FillWidth(56, 16);
        txtPlayerElixir.FontSize = 44;
        elixirBtn = elixir.Owner.Tappable(new KButton());
        timeRect = UIMagicCauldronTimer.Build().Spot(552, 228).Follows(2).Rect;
        // Three of the buttons get their fields inside this list, so dropping an entry also leaves
        // its field null.
        return CauldronUi.Field("Top").Top().With([
            Herbs(side: -1),
            Herbs(side: 1),
            CauldronUi.Sign(),
            elixirBtn.Spot(160, 228).Follows(2),
            timeRect.Owner,
            btnInfo = CauldronUi.InfoButton().Spot(72, 72).Follows(2),
            btnClose = CauldronUi.CloseButton().Spot(1008, 72).Follows(2),
            btnPage = ModuleUi.IconButton("Stages", "pot-list").Spot(1008, 224).Follows(3),
        ]);

        static SceneObject Herbs(int side)
        {
            // Side −1 gives x 48 and the picture as drawn; side 1 gives x 1032 and a negative x
            // scale, which mirrors it.
            var herbs = Ui.Picture("pot-herbs", 96).Spot(540 + side * 492, 414).Pivot(.5f, 1);
            herbs.SetScale(new(-side, 1, 1));
            return herbs.Owner;
        }
    }

    private SceneObject Board()
    {
        selectingTray = UIMagicCauldronInteractableTray.Build();
        // Starts hidden, as the spare that CreateNewInteractableTray can bring in after the first
        // wrong guess.
        nonInteractableTrayList = [UIMagicCauldronInteractableTray.Build().Off()];
        background = Ui.Box("Drag area", 1080, 1920).With(new Image { Visible = false }).Rect;
        // The pivot at the top lets the content grow downward, which is why ScrollEnd is its
        // height less that of the view.
        var content = Ui.Box("Guesses", 1080, 600).With(background.Owner, selectingTray, nonInteractableTrayList[0]).Pivot(.5f, 1);
        contentBot = content.Rect;
        // The height of 600 is only a start: it follows the window, and OnFrame lays the board out
        // again when it changes.
        scrollRect = Ui.Scroll(content, 1080, 600).FillHeight(968, 276);
        return scrollRect.Owner;
    }

    private SceneObject Counter()
    {
        elixirDefaultTray = [UIMagicCauldronElixirTray.BuildCoaster()];
        elixirDefaultTraysRect = Ui.Row("Coasters").With(elixirDefaultTray[0]).Spot(540, 1150).Rect;
        var endText = ModuleUi.Text(LocalizationConstants.EVENT_TITLE_STAGE_15_CONGRATS, 66, TextStyle.Reward).Size(960, 130);
        // Hidden until the run is complete; InitPopup and OpenChest switch it on.
        endObject = endText.Spot(540, 1040).Follows(0).Off().Owner;
        return CauldronUi.Field("Counter").Bottom().With([
            CauldronUi.Strip("pot-counter").Spot(540, 1187),
            elixirDefaultTraysRect.Owner,
            endObject,
        ]);
    }

    /// <summary>Where the bottles gather before they fly to the pot.</summary>
    private SceneObject HoverPoints()
    {
        // The points are placed relative to this parent, so moving it shifts the whole arc.
        middleRewardPoint = [Ui.Box("Hover", 1, 1)];
        return Ui.Box("Hover points", 1, 1).Spot(540, 1000).With(middleRewardPoint[0]);
    }

    private SceneObject PouringPoints()
    {
        endRewardPoint = [Ui.Box("Pour", 1, 1)];
        // Shifted by PotX so that the pouring points spread around the pot and not around the
        // middle of the window.
        return Ui.Box("Pouring points", 1, 1).Spot(540 + CauldronHearth.PotX, 1200).With(endRewardPoint[0]);
    }
}
