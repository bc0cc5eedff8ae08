/*
 * Runs boosters and power-ups on a live board and checks what they do to the food, the tray, the
 * stock and the right to tap. Open sets the stock, opens the level and records its ends; many
 * tests then swap in a small board with ReplaceLevel, which needs a step and a wait before it can
 * be used. A tool starts either with a tap on its plate, through Use, or with a directly raised
 * BoosterTriggered or PowerUpTriggered event. The direct way takes nothing from the stock, so a
 * booster that is handed back shows up there as one more.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Stages;

namespace GameTests;

public sealed class BoosterTests : PlayerSession
{
    private const int Level = 14;
    private readonly List<bool> _ends = [];
    private LevelPlayer? _player;

    /// <summary>
    /// The stock is set before the level opens. The listener is added after it, so _ends holds only
    /// ends that are raised once the level is open.
    /// </summary>
    private void Open(IDs.Booster booster, int amount)
    {
        App.Step();
        Data.SetBooster(booster, amount, "test");
        (_player = new(App)).Open(Level);
        GameDirector.EventDispatcher.GameEnded += _ends.Add;
    }

    /// <summary>More food than a tool takes, and of many kinds.</summary>
    private void OpenFullBoard()
    {
        // The stock can be 0 because the callers raise the events themselves instead of tapping a
        // plate.
        Open(IDs.Booster.b_ShoppingCart, 0);
        Director.ReplaceLevel(SketchBook.Sketch("pgfsamcr", "4: 3 3 3", "0: 3 3 3", "-4: 3 3 3").Build());
        App.Step();
        _player!.WaitForBoard();
    }

    /// <summary>
    /// Demands that the tap blocks the board at once and that the block ends within the limit, so
    /// it suits only taps that are accepted. The last Run gives food that is still moving time to
    /// arrive before the caller counts.
    /// </summary>
    private void Use(IDs.Booster booster)
    {
        App.Tap(booster.ToString());
        Assert.False(Director.HasAllowLevelInteraction);
        App.RunUntil(static () => Director.HasAllowLevelInteraction, limit: 5);
        App.Run(1);
    }

    [Fact]
    public void TheTrayGetsHolesUntilItIsFullOfThem()
    {
        Open(IDs.Booster.b_Tray, 5);
        Use(IDs.Booster.b_Tray);
        Assert.Equal((6, 4), (Director.CacheHoles.FreeHolesCount, Data.GetBoosters(IDs.Booster.b_Tray)));
        Use(IDs.Booster.b_Tray);
        App.Tap(nameof(IDs.Booster.b_Tray)); // no room for an eighth: nothing is spent
        App.Run(1);
        // Each accepted use adds one hole and costs one booster: 6 holes with 4 left, then 7 with
        // 3 left. The third tap changes neither number and does not count as used. It goes through
        // App.Tap because Use would insist on a blocked board.
        Assert.Equal((7, 3, 2),
            (Director.CacheHoles.FreeHolesCount, Data.GetBoosters(IDs.Booster.b_Tray), DataManager.Transitioned.AmountBoosterUsedInLevel));
    }

    [Fact]
    public void ATapOnThePlateWhileFoodFliesSpendsNothing()
    {
        Open(IDs.Booster.b_Tray, 1);
        App.Tap(Director.ChooseItemToTap()!);
        App.Tap(nameof(IDs.Booster.b_Tray));
        Assert.Equal(1, Data.GetBoosters(IDs.Booster.b_Tray));
        // After the flight the same plate works, which shows that the food in the air was the
        // reason for the refusal.
        App.Run(2);
        Use(IDs.Booster.b_Tray);
    }

    [Fact]
    public void TheMagnetFillsABoxFromWhereverTheFoodIs()
    {
        Open(IDs.Booster.b_Magnet, 1);
        Use(IDs.Booster.b_Magnet);
        // Three foods have moved and no hole is occupied, so the magnet's food does not stay
        // behind in the tray.
        Assert.Equal((3, 0), (Director.GameDifficultyManager.ScrewMoved, Director.CacheHoles.OccupiedHolesCount));
        Assert.Equal(0, Data.GetBoosters(IDs.Booster.b_Magnet));
    }

    [Theory]
    [InlineData(eShelfMechanicType.None)]
    [InlineData(eShelfMechanicType.ChainLock)]
    public void AMagnetThatTakesTheLastFoodWinsTheLevelOnce(eShelfMechanicType last)
    {
        Open(IDs.Booster.b_Magnet, 1);
        // Three grills with one food of the same kind each: exactly the three that one magnet
        // takes, so its use must end the level.
        Director.ReplaceLevel(
            new() { cells = [.. new[] { -7, 0, 7 }.Select(static x => new CellInfo { posX = x, itemsLayer = [new() { items = [1] }] })] });
        App.Step();
        App.RunUntil(static () => Director.HasAllowLevelInteraction);
        // Changed only once the board stands, so the food is already in place when its shelf
        // becomes the given kind.
        Director.EntitiesManager.Shelves[0].ShelfMechanicType = last;
        Use(IDs.Booster.b_Magnet);
        App.Run(4);
        // Comparing the whole list catches a repeated end as well as a loss: [true, true] would
        // fail.
        Assert.Equal([true], _ends);
    }

    [Fact]
    public void TheCartEmptiesTheTrayAgainAndAgainAndLeavesWhenBoxesHaveEmptiedIt()
    {
        OpenFullBoard();
        var cart = Director.CacheHoles.Cart;
        // The cart keeps its first load while it takes the second, so its linked holes go from 3
        // to 6 and the tray is back at 0 each time.
        for (var loads = 1; loads <= 2; loads++)
        {
            Director.FillTray(3);
            App.Run(1);
            GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
            App.RunUntil(static () => Director.HasAllowLevelInteraction, limit: 5);
            Assert.Equal((0, 3 * loads), (Director.CacheHoles.OccupiedHolesCount, cart.Holes.Count(static hole => hole.IsLinked)));
        }
        // Playing to the end lets the boxes fetch what the cart holds; only then must its object
        // be inactive.
        Assert.True(_player!.Play(new AttentivePlayer()).Won);
        Assert.False(cart.Owner.ActiveSelf);
    }

    /// <summary>The board goes on until it rests, and only then can a booster begin.</summary>
    [Fact]
    public void ABoosterThatFindsNothingToDoIsKept()
    {
        // Starting from 0 and raising the event without a deduction means that the 1 found later
        // is the booster handed back.
        Open(IDs.Booster.b_ShoppingCart, 0);
        Director.ReplaceLevel(new()
        {
            cells = [.. new[] { 1, 2, 3 }.Select(
                static id => new CellInfo { posX = id * 7, itemsLayer = [new() { items = [id, id, id] }] })],
        });
        App.Step();
        _player!.WaitForBoard();
        Director.FillTray(3);
        var box = Director.BoxesContainer.ActiveBoxes[0].ID;
        // Only food for the first active box is sent off. The tray holds three foods that no box
        // wants yet, and filling this box makes way for one that does.
        foreach (var item in Director.EntitiesManager.FrontLayerItems.Where(item => item.ID == box)) item.CheckMove();
        App.Run(1);
        Assert.Equal(3, Director.CacheHoles.LinkedHolesCount);

        GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
        App.RunUntil(static () => Director.HasAllowLevelInteraction, limit: 5); // the next box comes, and fetches them all
        Assert.Equal((0, false), (Director.CacheHoles.LinkedHolesCount, Director.CacheHoles.Cart.Owner.ActiveSelf));
        Assert.Equal((1, 0), (Data.GetBoosters(IDs.Booster.b_ShoppingCart), DataManager.Transitioned.AmountBoosterUsedInLevel));
        Assert.Contains(Scenes.FindAll<Label>(), static label => label.Text == LevelTexts.BoosterIsKept.Get());

        // With the boxes disposed of, the magnet has nothing to fill and must come back as well.
        // Its stock was not set here, so it is compared with the amount read just before.
        Director.BoxesContainer.HandleLevelDisposed();
        var magnets = Data.GetBoosters(IDs.Booster.b_Magnet);
        GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Magnet);
        App.Run(3);
        Assert.Equal(magnets + 1, Data.GetBoosters(IDs.Booster.b_Magnet));
    }

    [Fact]
    public void TheFirstCartFindsFoodInTheTrayAndPowerUpsWaitForItsLesson()
    {
        App.Step();
        GameScenes.Define();
        // The unlock level is read from the balancing config, so the test follows the cart if its
        // level changes there.
        Data.PlayerData.level = Data.RemoteConfig.balancing_config.value.GetBoosterUnlockLevel(IDs.Booster.b_ShoppingCart);
        DataManager.Transitioned.PowerUpActiveStatus[IDs.PowerUp.p_Hammer] = true;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.Run(3);
        App.Tap("Claim");
        App.Run(5);
        // The hammer is switched on, yet it has moved nothing while the cart's lesson is open. Its
        // three foods appear only in the last assertion, after the cart has taken the four from
        // the tray.
        Assert.Equal(0, Director.GameDifficultyManager.ScrewMoved);
        Assert.Equal(4, Director.CacheHoles.LinkedHolesCount);
        Use(IDs.Booster.b_ShoppingCart);
        Assert.Equal((0, 4), (Director.CacheHoles.OccupiedHolesCount, Director.CacheHoles.Cart.Holes.Count(static hole => hole.IsLinked)));
        App.Run(4);
        Assert.Equal(3, Director.GameDifficultyManager.ScrewMoved);
    }

    [Fact]
    public void TheShuffleBringsFoodForTheBoxesIntoSightAndTakesNoneAway()
    {
        Open(IDs.Booster.b_Shuffle, 1);
        // Colors sorts the ids, so the comparison ignores places and fails only if food was added,
        // lost or changed in kind.
        var before = Colors();
        var wanted = WantedInSight();
        GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Shuffle);
        App.RunUntil(static () => Director.HasAllowLevelInteraction, limit: 5);
        Assert.Equal(before, Colors());
        // A shuffle may find no better arrangement than the present one, so an equal number is
        // accepted.
        Assert.True(WantedInSight() >= wanted);
        // Food that changed places must end exactly at its parent's origin; a movement that broke
        // off would leave an offset.
        Assert.All(Director.EntitiesManager.FrontLayerItems, static item => Assert.Equal(Vector3.Zero, item.Transform.LocalPosition));

        static List<int> Colors() => [.. Director.EntitiesManager.ActiveItems.Select(static item => item.ID).Order()];
    }

    /// <summary>
    /// All three grills get the same rows, and a space starts a new layer: "1 2" is a 1 in front of
    /// a 2, while "12" puts both into one layer. Only the latter has different foods in one row
    /// that can be exchanged.
    /// </summary>
    [Theory]
    [InlineData("1", false, 1)]
    [InlineData("1 2", false, 1)] // the boxes want both, and each row has one kind
    [InlineData("12", false, 0)]
    [InlineData("1", true, 1)] // all of it is on its way
    public void AShuffleIsSpentOnlyWhereFoodCanChangePlaces(string rows, bool isTapped, int left)
    {
        Open(IDs.Booster.b_Shuffle, 1);
        Director.ReplaceLevel(new()
        {
            cells = [.. new[] { -7, 0, 7 }.Select(x => new CellInfo
            {
                posX = x,
                itemsLayer =
                    [.. rows.Split(' ').Select(static row => new ItemsInLayerCell { items = [.. row.Select(static food => food - '0')] })],
            })],
        });
        App.Step();
        _player!.WaitForBoard();
        foreach (var item in Director.EntitiesManager.FrontLayerItems)
            if (isTapped) item.CheckMove();
        // Stands in for the tap on the plate, which would have taken the booster. A final stock of
        // 1 therefore means it was handed back, and the number used is 1 - left.
        Data.DeductBoosters(IDs.Booster.b_Shuffle, 1, "test", "test");
        GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Shuffle);
        App.Run(3);
        Assert.Equal((left, 1 - left), (Data.GetBoosters(IDs.Booster.b_Shuffle), DataManager.Transitioned.AmountBoosterUsedInLevel));
    }

    /// <summary>Foods that change places one after the other may all return: two always do.</summary>
    [Theory]
    [InlineData("12"), InlineData("122"), InlineData("1212")]
    public void AShuffleThatIsSpentHasChangedFoodInSight(string foods)
    {
        Open(IDs.Booster.b_Shuffle, 0);
        Director.ReplaceLevel(new()
        {
            cells = [.. foods.Select(static (food, i) => new CellInfo
            {
                posX = 7 * i - 10,
                itemsLayer = [new() { items = [food - '0'] }],
            })],
        });
        App.Step();
        _player!.WaitForBoard();
        // Each round starts from the row that the previous one left, so a single lucky arrangement
        // cannot pass the test.
        for (var i = 0; i < 6; i++)
        {
            var before = Row();
            GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Shuffle);
            App.Run(3);
            Assert.NotEqual(before, Row());
        }
        Assert.Equal(foods.Order(), Row().Order());
        // The stock began at 0 and any returned booster would raise it, so 0 proves that all six
        // shuffles counted as spent.
        Assert.Equal(0, Data.GetBoosters(IDs.Booster.b_Shuffle));

        static string Row() => string.Concat(Director.EntitiesManager.FrontLayerItems.Select(static item => item.ID));
    }

    /// <summary>
    /// Counts food in the front and back layers whose id some box in play asks for; deeper layers
    /// are ignored. A food counts once even if two boxes want its kind.
    /// </summary>
    private static int WantedInSight()
    {
        var boxes = Director.BoxesContainer.ActualPlayingBoxes.ConvertAll(static box => box.ID);
        return Director.EntitiesManager.FrontLayerItems.Concat(Director.EntitiesManager.BackLayerItems)
            .Count(item => boxes.Contains(item.ID));
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0, 0, 0)] // the switch is still on, but the last one is spent
    [InlineData(1, 900, 1)]
    public void APowerUpThatWasTakenAlongActsAtTheStartAndIsSpent(int owned, int unlimitedSeconds, int left)
    {
        App.Step();
        Data.PlayerModel.SetPowerUp(IDs.PowerUp.p_Hammer, owned, "test");
        if (unlimitedSeconds > 0) Data.PlayerModel.AddInfDuration(IDs.InfDuration.inf_Hammer, unlimitedSeconds, "test");
        DataManager.Transitioned.PowerUpActiveStatus[IDs.PowerUp.p_Hammer] = true;
        new LevelPlayer(App).Open(Level);
        // Noted before the hammer has run, so that the check below uses the boxes it found at the
        // start.
        var boxes = Director.BoxesContainer.ActualPlayingBoxes.ConvertAll(static box => box.ID);
        var wanted = Director.EntitiesManager.ActiveItems;
        App.Run(4);
        // One hammer moves three foods. Owning one gives 3 and leaves 0, owning none gives 0
        // despite the switch, and unlimited time gives 3 while the owned one stays.
        Assert.Equal((owned * 3, left), (Director.GameDifficultyManager.ScrewMoved, Data.PlayerModel.GetPowerUp(IDs.PowerUp.p_Hammer)));
        // Food that the first boxes asked for must still be in its shelf: the hammer takes its
        // three from the rest.
        Assert.All(wanted.Where(item => boxes.Contains(item.ID)), static item => Assert.Equal(eScrewState.InShelf, item.State));
        Assert.True(Director.HasAllowLevelInteraction);
    }

    /// <summary>No box wants three of the nine foods: one hammer or wand deals with them.</summary>
    [Theory]
    [InlineData(IDs.PowerUp.p_Hammer, 0, "0")]
    [InlineData(IDs.PowerUp.p_Hammer, 1, "0 1")]
    [InlineData(IDs.PowerUp.p_Wand, 0, "0")]
    [InlineData(IDs.PowerUp.p_Wand, 1, "0 1")]
    [InlineData(IDs.PowerUp.p_Wand, 1, "0 1", 0, "*** ***")] // it picks golden items too, and cannot change them
    [InlineData(IDs.PowerUp.p_Wand, 1, "", 900)] // nothing was spent, and nothing comes back
    public void ThePlayersOwnPowerUpComesBackWhenTheFreeOnesLeaveItNothing(
        IDs.PowerUp type, int wins, string amounts, int unlimited = 0, string golden = "")
    {
        Open(IDs.Booster.b_Tray, 0);
        // A streak of 1 adds free power-ups. They deal with the unwanted food, so the player's own
        // is taken and then returned; with 0 wins it has to do the work itself.
        UseStreak(wins);
        Data.PlayerModel.SetPowerUp(type, 1, "test");
        Data.PlayerModel.SetInfDuration(IDs.InfDuration.inf_Wand, unlimited, "test");
        DataManager.Transitioned.PowerUpActiveStatus[type] = true;
        // Collects each new amount after the stock was set to 1: "0" is spent for good, "0 1" is
        // spent and returned, and no entry means that the stock was never touched.
        var seen = new List<int>();
        Vantle.EventDispatcher.AddListener<PowerUpChangedEvent>(e => seen.Add(e.curValue));
        var collection = Data.RemoteConfig.live_ops_operation.value.collection;
        collection.teaseLevel = collection.unlockLevel = 1;
        Director.ReplaceLevel(SketchBook.Sketch($"0: ppp ggg fff {golden}").Build());
        App.Run(9);
        Assert.Equal(amounts, string.Join(' ', seen));
    }

    [Fact]
    public void WhenHammerAndWandBothComeBackThePlayerIsToldOnceInEachLevel()
    {
        Open(IDs.Booster.b_Tray, 0);
        UseStreak(1);
        var toast = LiveOps.UI.MessagesManager.Instance.Owner.Find("Toast")!.Get<CanvasGroup>()!;
        foreach (var powerUp in Enum.GetValues<IDs.PowerUp>()) DataManager.Transitioned.PowerUpActiveStatus[powerUp] = true;
        // The second round shows that the note is given anew for each level and not just once per
        // session.
        for (var level = 0; level < 2; level++)
        {
            foreach (var powerUp in Enum.GetValues<IDs.PowerUp>()) Data.PlayerModel.SetPowerUp(powerUp, 1, "test");
            Director.ReplaceLevel(SketchBook.Sketch("0: ppp ggg fff").Build());
            var toasts = 0;
            for (var frame = 0; frame < 15 * 60; frame++)
            {
                // Only the step from fully hidden to visible counts, so a toast that fades in over
                // several frames is one toast.
                var wasHidden = toast.Alpha == 0;
                App.Step();
                if (wasHidden && toast.Alpha > 0) toasts++;
            }
            Assert.Equal(1, toasts);
            // Each power-up was put back to 1 before the board was replaced, so 1 here means that
            // the player's own was returned or not taken.
            Assert.All(Enum.GetValues<IDs.PowerUp>(), static powerUp => Assert.Equal(1, Data.PlayerModel.GetPowerUp(powerUp)));
        }
    }

    /// <summary>
    /// Turns the win streak on from level 1 and sets its length. Callers do this before the board
    /// whose start it should affect.
    /// </summary>
    private static void UseStreak(int wins)
    {
        var feature = Data.RemoteConfig.live_ops_operation.value.winStreak;
        feature.enabled = true;
        feature.unlockLevel = 1;
        Data.PlayerData.winStreak = wins;
    }

    [Theory]
    [InlineData(0), InlineData(2)]
    public void AHammerForWinsInARowSaysSoAndLeavesThePlayersOwn(int wins)
    {
        App.Step();
        UseStreak(wins);
        Data.PlayerModel.SetPowerUp(IDs.PowerUp.p_Hammer, 1, "test");
        // The player's own hammer is switched on only without a streak. With 2 wins any hammer
        // that shows up must come from the streak, so the note appears and the owned one stays.
        DataManager.Transitioned.PowerUpActiveStatus[IDs.PowerUp.p_Hammer] = wins == 0;
        GameScenes.Define();
        Data.PlayerData.level = Level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        // The panel exists only during the show, so its labels are read in the frame in which it
        // is first found.
        App.RunUntil(static () => Scenes.FindFirst<HammerVFXPanel>() != null);
        var notes = Scenes.FindFirst<HammerVFXPanel>()!.Owner.GetAllInChildren<Label>().ConvertAll(static label => label.Text);
        Assert.Equal(wins > 0 ? [LevelTexts.WinStreak.Get()] : [], notes);
        Assert.Equal(wins > 0 ? 1 : 0, Data.PlayerModel.GetPowerUp(IDs.PowerUp.p_Hammer));
    }

    [Fact]
    public void TheWandMakesFoodThatTheBoxesWant()
    {
        OpenFullBoard();
        var before = WantedInSight();
        GameDirector.EventDispatcher.PowerUpTriggered!(IDs.PowerUp.p_Wand, 2);
        App.RunUntil(static () => Director.HasAllowLevelInteraction, limit: 5);
        // Two wands change three foods each, hence 6 more that the boxes want.
        Assert.Equal(before + 6, WantedInSight());
    }

    [Fact]
    public void BoostersForTheStartWorkOneAfterTheOtherOnce()
    {
        App.Step();
        DataManager.Transitioned.LevelStarterBoosts.AddRange(["b_Magnet", "p_Hammer", "2", "b_Tray", "b_Tray", "p_Hammer"]);
        ExpectError("Invalid content type for 2");
        new LevelPlayer(App).Open(Level);
        App.Run(10);
        // Repeated entries work once: three foods from the magnet and three from a single hammer
        // make 6, and one tray booster gives the sixth hole. The entry "2" is reported and
        // skipped.
        Assert.Equal((6, 6), (Director.GameDifficultyManager.ScrewMoved, Director.CacheHoles.FreeHolesCount));
        Assert.True(Director.HasAllowLevelInteraction);
        Assert.Empty(DataManager.Transitioned.LevelStarterBoosts);
    }

    [Theory]
    [InlineData(IDs.Booster.b_Magnet, (IDs.PowerUp)0, 1.75f, 2.3f)]
    [InlineData(IDs.Booster.b_Shuffle, (IDs.PowerUp)0, 1.9f, 2.3f)]
    [InlineData((IDs.Booster)0, IDs.PowerUp.p_Hammer, 1.5f, 3.3f)]
    [InlineData((IDs.Booster)0, IDs.PowerUp.p_Wand, 1.8f, 2.05f)]
    public void AShowActsInItsMomentAndThenGivesTapsBack(IDs.Booster booster, IDs.PowerUp powerUp, float acts, float ends)
    {
        Open(IDs.Booster.b_Tray, 0);
        App.Run(1);
        var before = Colors();
        var start = Time.Now;
        // Each row names either a booster or a power-up, and 0 marks the one that is not used.
        if (booster != 0) GameDirector.EventDispatcher.BoosterTriggered!(booster);
        else GameDirector.EventDispatcher.PowerUpTriggered!(powerUp, 1);
        // Colors keeps the order of the items here, so an exchange is noticed as well as a
        // removal. If nothing changed, the wait would end with the show and miss the time: the
        // wand at 2.05 instead of 1.8, with .09 allowed.
        App.RunUntil(() => Colors() != before || Director.HasAllowLevelInteraction);
        Assert.Equal(acts, Time.Now - start, .09f);
        App.RunUntil(static () => Director.HasAllowLevelInteraction);
        Assert.Equal(ends, Time.Now - start, .12f);
        Assert.Empty(Scenes.FindAll<Runtime.UI.BoosterVFXPanel>());

        static string Colors() => string.Join(' ', Director.EntitiesManager.ActiveItems.Select(static item => item.ID));
    }

    [Fact]
    public void TheLevelKnowsEveryBoosterAndPowerUp()
    {
        Open(IDs.Booster.b_Tray, 0);
        // The events are raised back to back without a wait, so later ones arrive while earlier
        // ones may still be at work.
        foreach (var booster in Enum.GetValues<IDs.Booster>()) GameDirector.EventDispatcher.BoosterTriggered!(booster);
        foreach (var powerUp in Enum.GetValues<IDs.PowerUp>()) GameDirector.EventDispatcher.PowerUpTriggered!(powerUp, 1);
        App.Run(4);
    }

    [Fact]
    public void AnUnknownBoosterIsKeptAndAWandWithoutItsPictureStillActs()
    {
        Open(IDs.Booster.b_Tray, 0);
        // Two foods in the tray give the unknown kinds something that they could wrongly disturb.
        Director.FillTray(2);
        var before = WantedInSight();
        ExpectError("what 9 does");
        Data.SetBooster((IDs.Booster)9, 0, "test");
        GameDirector.EventDispatcher.BoosterTriggered!((IDs.Booster)9);
        GameDirector.EventDispatcher.PowerUpTriggered!((IDs.PowerUp)9, 1);
        App.Run(4);
        // The stock of 9 goes from 0 to 1 because the event took nothing and the unknown booster
        // was handed back. The tray and the wanted food stay as they were.
        Assert.Equal((2, before, 1),
            (Director.CacheHoles.OccupiedHolesCount, WantedInSight(), Data.GetBoosters((IDs.Booster)9)));

        // Makes the creation of the wand's panel throw. The effect must not depend on it: three
        // foods still change and taps are allowed again.
        Assets.Register(nameof(Runtime.UI.MagicWandVFXPanel), static () => throw new InvalidOperationException("no wand"));
        ExpectError("");
        GameDirector.EventDispatcher.PowerUpTriggered!(IDs.PowerUp.p_Wand, 1);
        App.Run(3.5f);
        Assert.Equal((before + 3, true), (WantedInSight(), Director.IsReadyForTap));
    }
}
