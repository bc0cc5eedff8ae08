/*
 * Collects everything that a booster or mechanic lacks into one list, so that a single run names
 * all gaps. The sketch puts the mechanics on one board; their types are read from it first, then
 * the covers of one item are switched on and cleared again. Enum values and planned levels are
 * compared with what was found. The checks for room come last, as they resize the window and
 * change the player's level.
 */
using LiveOps;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Runtime.Gameplay;
using Runtime.UI;
using Stages;

namespace GameTests;

/// <summary>Names what a new booster or mechanic still lacks where neither the compiler nor a level would tell.</summary>
public sealed class CompletenessTests : MechanicSession
{
    /// <summary>From here on "Remove ads" stands beside the boosters.</summary>
    private const int BannerLevel = 100;

    private readonly List<PlannedLevel> _order = PlannedLevel.ReadOrder(); // before there is an app: it starts its own

    [Fact]
    public void EveryBoosterAndMechanicIsCompleteInItsSilentPlacesToo()
    {
        OpenSketch("pgfsamcrohxk", "with ice, foil, orders, 1 chain", "5: 5 5 5", "0: 5 5 5", "-5: 5 5 5");
        var balancing = Data.RemoteConfig.balancing_config.value;
        // The types are combined flags, hence HasFlag below. A value of zero, such as None, passes
        // on any type.
        var locked = Shelves.Select(static shelf => shelf.ShelfMechanicType).ToList();
        // Copied into a list now, before DisableMechanics changes the first item.
        var covered = Director.EntitiesManager.GoodsItems.ConvertAll(static item => item.GoodMechanicType);
        var announced = new LevelingConfig().GetFeatureMileStoneConfigs().Select(static first => first.levelMilestone);
        var food = Director.EntitiesManager.GoodsItems[0];
        var covers = food.Owner.GetAllInChildren<ItemCover>(includeInactive: true).ToList();
        // Switches on even the covers that this item does not wear. Whichever is still active
        // after DisableMechanics would show up on the next food that uses the object.
        covers.ForEach(static cover => cover.Owner.SetActive(true));
        food.DisableMechanics();

        string[] lacks =
        [
            .. from booster in Enum.GetValues<IDs.Booster>()
               where balancing.GetBoosterUnlockLevel(booster) < 1
               select $"{booster} has no level in boosterUnlockLevels",
            .. from mechanic in LevelMechanics.All
               where !mechanic.EndsWith("belt") && mechanic != "jam" // these explain themselves
               let first = _order.Find(level => LevelMechanics.Of(level.ReadBoard()).Contains(mechanic))
               where first == null || !announced.Contains(first.Number)
               select $"{mechanic} has no {(first == null ? "level" : "FeatureType")}, so no win announces it",
            .. from mechanic in Enum.GetValues<eShelfMechanicType>()
               where !locked.Exists(type => type.HasFlag(mechanic))
               select $"{mechanic} comes to no grill (MechanicsSetup, or its word in this test's sketch)",
            .. from mechanic in Enum.GetValues<eGoodMechanicType>()
               where !covered.Exists(type => type.HasFlag(mechanic))
               select $"{mechanic} comes to no food (MechanicsSetup, or its word in this test's sketch)",
            .. from cover in covers
               where cover.Owner.ActiveSelf
               select $"{cover.GetType().Name} stays on food that is used again (GoodsItem.DisableMechanics)",
            .. BoostersWithoutRoom(1080, Level, "the dock (MainScreen.PlaceBoosters)"),
            .. BoostersWithoutRoom(1080, BannerLevel, "the dock beside \"Remove ads\" (MainScreen.PlaceBoosters)"),
            .. BoostersWithoutRoom(3000, BannerLevel, "the dock of wide windows (MainScreen.Dock)"),
        ];
        Assert.True(lacks.Length == 0, string.Join('\n', lacks));
    }

    /// <summary>Those that leave the window, or cover a neighbour.</summary>
    private IEnumerable<string> BoostersWithoutRoom(int width, int level, string place)
    {
        App.Resize(width, 1920);
        Data.PlayerData.level = level;
        Director.MainScreen.RefreshBannerVisibility();
        // The dock has to be laid out for the new width and level before its buttons are measured.
        App.Step();
        var window = new Area(0, 0, width, 1920);
        var boosters = Scenes.FindAll<BoosterButton>();
        // Measured into a list at once: the query below runs lazily, and the next call resizes the
        // window.
        List<Area> areas = [.. boosters.Select(static button => WorldPoint.ScreenArea(button.Rect))];
        // Comes after the buttons, so Zip, which ends with the shorter list, never reports it. It
        // still counts as a neighbour that can be covered.
        if (level >= BannerLevel) areas.Add(WorldPoint.ScreenArea(App.Find("Remove ads").Rect));
        // Joining an area with the window gives back the window only if the area lies inside it.
        return boosters.Zip(areas)
            .Where(button => button.Second.Join(window) != window
                || areas.Exists(other => other != button.Second && Overlap(other, button.Second)))
            .Select(button => $"{button.First.Type} has no room in {place}");

        // Two areas overlap if the box around both is smaller than their sizes added up, in both
        // directions. Two buttons 100 wide at x = 0 and 90 span 190, less than 200; at x = 100
        // they span 200 and merely touch.
        static bool Overlap(Area a, Area b) => a.Join(b).Size is var both && both.X < a.Width + b.Width && both.Y < a.Height + b.Height;
    }
}
