/*
 * Holds the lists behind home against what the assembly and a played month contain, so that a
 * forgotten entry fails with its name. One test opens home at a feature's tease level and looks
 * for its button, debug option and season line; another lets rounds run out and asks each debtor
 * for a title. The other two use reflection: one compares the subclasses of HomeFeature with
 * HomeFeatures.All, the other collects panel types from generic calls and looks them up in Assets.
 */
using System.ComponentModel;
using System.Reflection;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Stages;
using Vantle;
using Vantle.UI;

namespace GameTests;

/// <summary>Walks the features of home, so that whoever adds one and forgets a part of it reads which.</summary>
public sealed class HomeFeatureTests : HomeSession
{
    /// <summary>
    /// A metadata token has its table in the top byte and its row, counted from 1, in the rest, so
    /// adding one steps to the next row of the same table.
    /// </summary>
    private const int FirstGenericCall = 0x2B000001;

    public static TheoryData<LiveOpsFeature> Features => [.. HomeFeatures.All.Select(static feature => feature.Id)];

    [Theory]
    [MemberData(nameof(Features))]
    public void AFeatureHasItsButtonItsDebugOptionAndItsPlaceInTheSeason(LiveOpsFeature id)
    {
        var feature = HomeFeatures.Get(id);
        AtHome.Open(feature.TeaseLevel, static data => data.DataCollection.OnRemoteConfigFetched());
        App.RunUntil(static () => Home.PageMain.initialized);
        // Collected instead of asserted one by one, so that a single failure names each part that
        // is lacking.
        List<string> missing = [];
        if (feature.GetEntrance(Home) == null) missing.Add("button");
        if (!typeof(DebugOptions).GetMember(feature.DebugOption).Any(static option => option.IsDefined(typeof(CategoryAttribute))))
            missing.Add("debug option");
        if (!SeasonFeature.All.Any(met => met.Feature == id)) missing.Add("line in SeasonFeature");
        Assert.Empty(missing);
    }

    [Fact]
    public void WhoeverOwesAPrizeOfAPastRoundHasATitleForIt()
    {
        // The highest unlock level of the list, so that no feature stays out for want of level.
        Data.PlayerModel.SetLevel(HomeFeatures.All.Max(static feature => feature.UnlockLevel));
        Data.SaveNow();
        KillAndRestart(3 * Day); // a Saturday, when the blitz runs
        Data.Init();
        for (var win = 0; win < 6; win++) EventDispatcher.Raise(new LevelWonEvent("Normal"));
        Data.SaveNow();
        KillAndRestart(31 * Day);
        var owing = Data.DataCollection.pastRounds.data.owed.Select(static owed => owed.feature).Distinct().ToList();
        // Without a debtor the check of the titles would pass on an empty list.
        Assert.NotEmpty(owing);
        Assert.DoesNotContain(owing, static feature => string.IsNullOrEmpty(HomeFeatures.Get(feature).Title));
    }

    [Fact]
    public void EveryFeatureStandsInTheList()
    {
        var written = typeof(HomeFeature).Assembly.GetTypes()
            .Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(HomeFeature)));
        Assert.DoesNotContain(written, static type => HomeFeatures.All.All(feature => feature.GetType() != type));
    }

    [Fact]
    public void EveryPanelThatIsOpenedByItsTypeIsRegistered()
    {
        GameScenes.Define();
        var opened = GenericCalls(typeof(PanelHome).Module)
            .Where(static call => call.Name is "Template" or "Open" or "QueueOrPush")
            .Select(static call => call.GetGenericArguments()[0]).Where(typeof(PanelController).IsAssignableFrom)
            .Select(static panel => panel.Name).ToHashSet();
        // One panel known to be opened by its type proves that the scan finds calls at all.
        Assert.Contains(nameof(PanelBlitz), opened);
        Assert.DoesNotContain(opened, static panel => !Assets.Has(panel));
    }

    /// <summary>Each generic method that a module's code calls, with its type arguments.</summary>
    private static IEnumerable<MethodBase> GenericCalls(Module module)
    {
        for (var token = FirstGenericCall; ; token++)
        {
            MethodBase? call = null;
            // ArgumentOutOfRangeException is itself an ArgumentException and has to be caught
            // first: it marks the end of the table and stops the walk, while the other only leaves
            // call null and skips one row.
            try { call = module.ResolveMethod(token); }
            catch (ArgumentOutOfRangeException) { yield break; }
            catch (ArgumentException) { } // its type arguments are those of a generic caller
            if (call != null) yield return call;
        }
    }
}
