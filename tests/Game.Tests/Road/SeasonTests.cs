/*
 * Plants one fault per run into a played season and checks that the season's diary reports it. The
 * theory runs once for each key of the dictionary and hands the action behind it to a
 * SeasonPlayer, to be run after launch. When the single day is over, the key itself is looked up
 * in the faults of the diary.
 */
using LiveOps.Data;
using LiveOps.UI;
using Runtime.UI;
using Stages;

namespace GameTests;

/// <summary>A season that runs clean means something only if it notices faults, so each kind is planted in its first day.</summary>
public sealed class SeasonTests
{
    /// <summary>
    /// A key is both the name of the case and the text that a reported fault must contain, so it
    /// has to change together with the wording of that report.
    /// </summary>
    private static readonly Dictionary<string, Action> s_plants = new()
    {
        ["planted error"] = static () => Log.Error("planted error"),
        ["no way on"] = static () => Scenes.Kept.Add(Ui.Screen("Cover", order: 9999).With([Ui.Box(new Image()).Fill()])),
        ["the counter shows 7"] = static () => EachFrame(static () => Scenes.FindFirst<CurrencyView>()?.SetValue(7)),
        ["does not show"] = static () => EachFrame(static () => Scenes.FindAll<BoosterButton>().ForEach(Miscount)),
        ["were reported"] = static () => DataManager.Instance.PlayerData.coins++,
        ["the player left with"] = static () => Application.Quitting += SaveAStarTooMany,
        ["daily rewards was never reached"] = static () => EachFrame(static () => Operations.dailyRewards.enabled = false),
        ["level chest never paid"] = static () => EachFrame(static () => Operations.levelChests.pointMilestones = [500]),
    };

    public static TheoryData<string> Faults => [.. s_plants.Keys];

    private static Runtime.LiveOpsOperationConfigCollection Operations => DataManager.Instance.RemoteConfig.live_ops_operation.value;

    [Theory]
    [MemberData(nameof(Faults))]
    public void APlantedFaultIsFound(string fault)
    {
        AllowErrors("planted error");
        var diary = new SeasonPlayer(pays: false, seed: 1) { AfterLaunch = s_plants[fault] }.Play(days: 1);
        // One fitting entry is enough, since a plant may bring other faults along.
        Assert.Contains(diary.Faults, found => found.Contains(fault));
    }

    private static void Miscount(BoosterButton button) => button.Owner.GetAllInChildren<Label>().ForEach(static label => label.Text = "77");

    /// <summary>
    /// The star is added before the save, so that it is part of what is stored at quitting.
    /// </summary>
    private static void SaveAStarTooMany()
    {
        DataManager.Instance.PlayerData.currentStars++;
        DataManager.Instance.SaveNow();
    }

    /// <summary>
    /// The condition is never met, so the meddling is repeated and wins over values the game sets
    /// again in between.
    /// </summary>
    private static void EachFrame(Action meddle) => Frames.Until(() =>
    {
        meddle();
        return false;
    }).Forget(nameof(SeasonTests));
}
