/*
 * Registers the asset templates and the two level scenes, and builds the object tree of such a
 * scene in the callback given to Scenes. Build creates the parts in the order of their needs:
 * boxes and tray come before the screen's jam context, the board loader before the roof, and all
 * of them before the GameDirector that receives them. The parts are joined through shared
 * references such as foot, wall, scaler and fit, so both users of each must get the same instance.
 * GameInitializer is added at the end and starts the first level.
 */
using Quilmark._Game;
using Runtime.Manager;
using Runtime.Manager.Initialization;
using Runtime.Manager.Pool;
using Runtime.UI;

namespace Runtime.Gameplay.Manager;

/// <summary>The scene that levels are played in.</summary>
public static class GameScene
{
    /// <summary>
    /// The first of two consecutive indices: SCENE_GAME takes 2 and SCENE_GAME_KR takes 3, so
    /// neither is free for another scene.
    /// </summary>
    private const int BuildIndex = 2;

    /// <summary>Defines the scene and registers the templates of its pools.</summary>
    public static void Define()
    {
        Assets.Register(Constant.ADDRESSABLE_ID_GOODS_ITEM, GoodsItem.Template);
        Assets.Register(Constant.GetShelfAddressableId(ShelfType.Normal), NormalShelf.Template);
        Assets.Register(Constant.GetShelfAddressableId(ShelfType.Single), SingleShelf.Template);
        Assets.Register(Constant.GetShelfAddressableId(ShelfType.NormalMove), NormalMovingShelf.Template);
        Assets.Register(Constant.GetShelfAddressableId(ShelfType.SingleMove), SingleMovingShelf.Template);
        Assets.Register(Constant.ADDRESSABLE_ID_GOLDEN_ITEM, GoldenItem.Template);
        for (var size = 1; size <= 3; size++)
        {
            // A copy for each round, because lambdas capture the variable of a for loop itself.
            // With size in its place, a template built after the loop would see 4 for all three
            // boxes.
            var holes = size;
            Assets.Register(Constant.GetSpriteBoxAddressableId(size), () => SpriteBox.Template(holes));
            Assets.Register(Constant.GetNumberBoxAddressableId(size), () => NumberBox.Template(holes));
        }
        Assets.Register(Constant.ADDRESSABLE_ID_STAR_ATTRACT_EFFECT, StarAttraction.Template);
        BoosterEffects.Define();
        LevelPanels.Define();
        Scenes.Define(Constant.SCENE_GAME, BuildIndex, static scene => Build(scene, "bg-board"));
        Scenes.Define(Constant.SCENE_GAME_KR, BuildIndex + 1, static scene => Build(scene, "bg-board-kr"));
    }

    private static void Build(Scene scene, string stall)
    {
        var camera = new Camera();
        var background = ArtScale.Stall.DrawOnGround(stall, StallWall.GroundOrder);
        // An empty object whose transform goes to both the GameCamera and the tutorial, so that
        // they work from the same point.
        var foot = scene.Add(new SceneObject("Foot")).Transform;
        var room = BoardFit.BuildRoom(scene);
        scene.Add(new("Background")
        {
            background,
            NextStall(stall, side: -1),
            NextStall(stall, side: 1),
        });
        // Kept in a local because the board's fit takes this same wall as its Wallpaper further
        // down.
        var wall = StallWall.Build();
        scene.Add(wall.Owner);
        scene.Add(new SceneObject("Camera")
        {
            camera,
            new GameCamera { Camera = camera, Background = background, Foot = foot, CanvasObject = room },
        }.At(new(0, 0, -10)));
        scene.Add(new("Pools") { new PoolManager { TemplateBoxComboText = BoxComboText.Template() } });
        scene.Add(new("Levels") { new LevelManager() });
        scene.Add(new("Effects") { new BoardEffects(), new RestlessFood() });

        var tray = CacheHoles.Build(scene);
        var slot = BoxSlot.Template();
        var boxes = new BoxesContainer { SlotTemplate = slot, PreviewBox = new() { SlotTemplate = slot } };
        // The preview hangs in the scene by itself and not under the row, so the row's grids do
        // not have it among their children.
        scene.Add(new SceneObject("Next box") { boxes.PreviewBox }.At(ArtScale.Stall.Point(StallView.Picture, 76, 254), .55f));
        var row = new SceneObject("Boxes") { boxes, new RestlessOffers(), new HorizontalGrid(), new MatrixGrid { columns = 4 } };
        scene.Add(row.At(Place(200)));

        var screen = scene.Add(MainScreen.Build()).GetInChildren<MainScreen>()!;
        // Set only here because the context takes the finished row of boxes and the tray.
        screen.Jam = JamContext.Build(scene, boxes, tray);
        var loader = AddBoard(scene, wall);
        scene.Add(new("Board roof") { new BoardRoof { Tray = tray, Fit = loader.Fit } });

        // The initializers inside run before the outer Add. So the managers, the star controller,
        // the tutorial and the level editor are in the scene ahead of the director that refers to
        // them.
        scene.Add(new("Director")
        {
            new GameDirector
            {
                MainScreen = screen,
                LevelLoader = loader,
                GameDifficultyManager = Manager<GameDifficultyManager>(scene),
                BoxesContainer = boxes,
                CacheHoles = tray,
                AnimatingSystem = Manager<AnimatingSystem>(scene),
                EntitiesManager = Manager<EntitiesManager>(scene),
                StarController = scene.Add(StarController.Build().Owner).Get<StarController>()!,
                Tutorial = AddTutorial(scene, foot),
                LevelEditor = RuntimeLevelEditor.AddTo(scene),
            },
        });
        scene.Add(new("Loss test") { new OutOfMoveUpdater(), new DeadEndWatch() });
        // Needs the director in the scene: on its start it destroys its own object and then asks
        // GameDirector.Instance for the level.
        scene.Add(new("Initializer") { new GameInitializer() });
    }

    /// <summary>The background once more, for very wide windows: stretching it would part the stall from what hangs on it.</summary>
    private static SceneObject NextStall(string stall, int side)
    {
        const float overlap = .04f; // pictures that only touch leave a hairline at some window sizes
        // One order below the middle picture, so that the overlapping strips do not compete with
        // it at equal order.
        var picture = ArtScale.Stall.DrawOnGround(stall, StallWall.GroundOrder - 1);
        // With a picture 10 units wide the neighbours stand at -9.96 and 9.96, since side is -1 or
        // 1.
        return new SceneObject("Next stall") { picture }.At(new(side * (picture.NaturalSize.X - overlap), 0, 0));
    }

    /// <summary>The shelves' container, between tray and lower edge.</summary>
    private static LevelLoader AddBoard(Scene scene, StallWall wall)
    {
        var tracks = new BoardTracks();
        var planks = new Planks();
        // Tracks and planks are children of the shelves' object, so they move and scale together
        // with the shelves.
        var shelves = new SceneObject("Shelves") { new SceneObject("Tracks") { tracks }, new SceneObject("Planks") { planks } };
        var container = new SceneObject("Level") { shelves };
        // One scaler for both the fit and the loader: the loader calls Init on it, and the fit
        // must see the result on the same container.
        var scaler = new LevelContainerScaler { LevelContainer = container.Transform };
        var fit = new BoardFit
        {
            Scaler = scaler,
            Clip = new() { SortingLayer = Constant.SORTING_LAYER_SHELVES },
            Shelves = shelves.Transform,
            Cloth = scene.Add(BoardFit.BuildCloth()).Transform,
            Wallpaper = wall,
        };
        // The clip was made inside the fit's initializer, and becomes a component of the same
        // object only here.
        scene.Add(new("Board") { fit, fit.Clip, container });
        var loader = new LevelLoader
        {
            levelContainer = container,
            shelfContainer = shelves,
            Scaler = scaler,
            Fit = fit,
            Tracks = tracks,
            Planks = planks,
            // Twelve grills fill this stall, so six already leave enough other food to break ice in the front row.
            Mechanics = new() { stoveAmountThresholdToSkipIceInTopLayer = 5 },
        };
        // Scaler and loader live outside the container, so scaling it does not touch their own
        // object.
        scene.Add(new("Loader") { scaler, loader });
        return loader;
    }

    private static TutorialController AddTutorial(Scene scene, Transform foot)
    {
        var tutorial = new TutorialController
        {
            step1 = TutorialStep.Build(LocalizationCommon.Tutorial_1),
            step2 = TutorialStep.Build(LocalizationCommon.Tutorial_2, waitsForTap: true),
            step3 = TutorialStep.Build(LocalizationCommon.Tutorial_3, isShaded: false),
            handRoot = TutorialLook.WorldHand().Off(),
            Foot = foot,
        };
        // Each step is a component on an object of its own. Those owners must be added here, or
        // the steps would not be part of the scene.
        scene.Add(new("Tutorial") { tutorial, tutorial.step1.Owner, tutorial.step2.Owner, tutorial.step3.Owner, tutorial.handRoot });
        return tutorial;
    }

    /// <summary>
    /// Wraps a new T in an object named after its type and returns that component. The lookup finds
    /// it because it was put in just before, hence the null-forgiving mark.
    /// </summary>
    private static T Manager<T>(Scene scene) where T : BaseManager, new() => scene.Add(new(typeof(T).Name) { new T() }).Get<T>()!;

    /// <summary>A height in the picture, on the middle line.</summary>
    private static Vector3 Place(float y) => ArtScale.Stall.Point(StallView.Picture, StallView.Picture.X / 2, y);
}
