using LiveOps;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Runtime.Gameplay;
using Runtime.UI;
using Stages;

namespace GameTests;

/// <summary>Names what a new booster or mechanic still lacks where neither the compiler nor a level would tell.</summary>
public sealed class CompletenessTests : MechanicSession
{
    private readonly List<PlannedLevel> _order = PlannedLevel.ReadOrder(); // before there is an app: it starts its own

    [Fact]
    public void EveryBoosterAndMechanicIsCompleteInItsSilentPlacesToo()
    {
        OpenSketch("pgfsamcrohxk", "with ice, foil, orders, 1 chain", "5: 5 5 5", "0: 5 5 5", "-5: 5 5 5");
        var balancing = Data.RemoteConfig.balancing_config.value;
        var locked = Shelves.Select(static shelf => shelf.ShelfMechanicType).ToList();
        var covered = Director.EntitiesManager.GoodsItems.ConvertAll(static item => item.GoodMechanicType);
        var announced = new LevelingConfig().GetFeatureMileStoneConfigs().Select(static first => first.levelMilestone);
        var food = Director.EntitiesManager.GoodsItems[0];
        var covers = food.Owner.GetAllInChildren<ItemCover>(includeInactive: true).ToList();
        covers.ForEach(static cover => cover.Owner.SetActive(true));
        food.DisableMechanics();

        string[] lacks =
        [
            .. from booster in Enum.GetValues<IDs.Booster>()
               where balancing.GetBoosterUnlockLevel(booster) < 1
               select $"{booster} has no level in boosterUnlockLevels",
            .. from button in Scenes.FindAll<BoosterButton>()
               where WorldPoint.ScreenArea(button.Rect).Max.X > Screen.Width
               select $"{button.Type} has no room in the dock (MainScreen.PlaceBoosters)",
            .. from mechanic in LevelMechanics.All
               where !mechanic.EndsWith("belt") && mechanic != "jam" // these explain themselves
               let first = _order.Find(level => LevelMechanics.Of(level.ReadBoard()).Contains(mechanic))
               where first == null || !announced.Contains(first.Number)
               select $"{mechanic} has no {(first == null ? "level" : "FeatureType")}, so no win announces it",
            .. from mechanic in Enum.GetValues<eShelfMechanicType>()
               where !locked.Exists(type => type.HasFlag(mechanic))
               select $"{mechanic} comes to no grill (MechanicsSetup)",
            .. from mechanic in Enum.GetValues<eGoodMechanicType>()
               where !covered.Exists(type => type.HasFlag(mechanic))
               select $"{mechanic} comes to no food (MechanicsSetup)",
            .. from cover in covers
               where cover.Owner.ActiveSelf
               select $"{cover.GetType().Name} stays on food that is used again (GoodsItem.DisableMechanics)",
        ];
        Assert.True(lacks.Length == 0, string.Join('\n', lacks));
    }
}
