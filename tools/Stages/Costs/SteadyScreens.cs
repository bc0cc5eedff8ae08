using LiveOps.Data;

namespace Stages;

/// <summary>The screens that a player may leave open for minutes: full home, the shop and the panel of each event.</summary>
public static class SteadyScreens
{
    /// <summary>Seconds after which a screen has come to rest.</summary>
    public const float SettlingTime = 8;

    public static IReadOnlyDictionary<string, Stage> All { get; } = new Dictionary<string, Stage>
    {
        ["Full home"] = HomeStages.FullMarket,
        ["Shop"] = ShopStages.PageOfOffers,
        ["Daily rewards"] = GiftStages.FourthDay,
        ["Online gifts"] = GiftStages.OnlineWaiting,
        ["Collection"] = CollectionStages.Ladder,
        ["Weekly contest"] = RankingStages.Weekly,
        ["Race"] = RaceStages.Driving,
        ["Battle pass"] = BattlePassStages.Ladder,
        ["Endless sale"] = EndlessSaleStages.PaidStep,
        ["Win-streak race"] = WinStreakRaceStages.Hopping,
        ["Blitz"] = LeagueStages.BlitzStandings,
        ["Magic Cauldron"] = CauldronStages.FiveColors,
        ["Delivery champ"] = LeagueStages.DeliveryStandings,
    };

    /// <summary>A player who takes part in every event, and has seen today's popups.</summary>
    internal static void OpenEverything(DataManager data) => Contests.Prepare(() =>
    {
        foreach (var feature in Enum.GetValues<LiveOpsFeature>()) data.SetUpHasCompletedTutorial(feature);
        data.PlayerData.currentStars = 64;
        LeagueStages.PlayBlitz(wins: 0);
        data.DeliveryChampModel.ResetAll();
        data.EndlessSaleModel.LoadEndlessSale();
        BattlePassStages.Reach(data, rung: 3);
        RaceStages.Race(minutes: 0, wins: 1);
        Contests.Model.StartNewWinStreakRace();
        Contests.Model.data.winStreakRace.completedTut = true;
        OfferStages.PutOnSale(LiveOps.IDs.Offer.offer_NoAds); // beside the one that its level has
    });
}
