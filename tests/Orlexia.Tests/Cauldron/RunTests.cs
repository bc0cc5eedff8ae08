/*
 * Follows the event from won levels to the wallet, then checks damaged records, the drawing of
 * pools and the texts. WinLevel starts the event and brings elixir, StartEvent begins the run,
 * StayAway carries the clock past the window, and CheckPlayerEndEvent settles what is due. Each
 * test that needs a game builds its own host, because elixir, clock and wallet are its state.
 */
namespace OrlexiaTests;

public sealed class RunTests
{
    [Fact]
    public void WonLevelsGiveElixirOnlyAfterPlayAndAboveTheUnlockLevel()
    {
        // The wins come at levels 9, 10 and 11. The first leaves the event closed. After the
        // others it is open, with 3 elixir and nothing added, as StartEvent has not been called.
        using var host = new SmallHost { CurrentLevel = SmallHost.UnlockLevel - 1 };
        var cauldron = host.Cauldron;
        host.WinLevel();
        Assert.False(cauldron.IsActive);
        host.WinLevel();
        host.WinLevel();
        Assert.Equal((true, 3), (cauldron.IsActive, cauldron.ElixirCount));

        cauldron.StartEvent();
        foreach (var level in new[] { SmallHost.UnlockLevel, 14, 15, 20 })
        {
            // WinLevel raises the level, so it is set anew each time. Level 10 gives nothing, 14
            // gives 4, the hard 15 gives 6 and the super hard 20 gives 8. The cache leaves out the
            // first three elixir.
            host.CurrentLevel = level;
            host.WinLevel();
        }
        Assert.Equal((3 + 4 + 6 + 8, 4 + 6 + 8), (cauldron.ElixirCount, cauldron.CacheElixir));
    }

    /// <summary>The next window is open already: its run must keep its own three elixir.</summary>
    [Fact]
    public void ACompleteRunPaysEachStageTheChestAndTheLeftoverElixirOnce()
    {
        using var host = new SmallHost();
        var cauldron = host.Cauldron;
        host.WinLevel();
        cauldron.StartEvent();
        // CollectReward gives null once nothing is left to collect, which ends the run here.
        do cauldron.Solve();
        while (cauldron.CollectReward() != null);
        // Read before the clock moves, because RewardsDue goes by the present stage and a new run
        // begins at stage 0. The last entry is what 26 leftover elixir turn into: two of booster
        // 1.
        List<string> due = [.. host.RewardsDue(), new GameRewardData(ERewardType.Booster, 1, 2).ToJsonString()];
        cauldron.ElixirCount = 26;
        host.StayAway(TimeSpan.FromDays(7));

        Assert.True(cauldron.CheckPlayerEndEvent());
        // The second call finds nothing to settle, so the wallet is not paid twice.
        Assert.False(cauldron.CheckPlayerEndEvent());
        Assert.Equal(due, host.Wallet);
        Assert.Equal(
            new { IsActive = true, NumJoinEvent = 2, PlayerStage = 0, ElixirCount = 3 },
            new { cauldron.IsActive, cauldron.NumJoinEvent, cauldron.PlayerStage, cauldron.ElixirCount });
    }

    [Fact]
    public void ARecipeFoundInTheLastMomentIsPaidWhenTheRunIsConfirmed()
    {
        using var host = new SmallHost();
        host.WinLevel();
        host.Cauldron.StartEvent();
        // Four days end the window, but the run is not confirmed yet, so its recipe can still be
        // solved.
        host.StayAway(TimeSpan.FromDays(4));
        host.Cauldron.Solve();
        host.Cauldron.CheckPlayerEndEvent();
        Assert.Equal([host.Cauldron.GetStageReward(0).ToJsonString()], host.Wallet);
        Assert.False(host.Cauldron.IsCanShowEvent);
    }

    /// <summary>
    /// In order: cut-off JSON, a JSON null, no colours, a recipe with colour 0 twice, a chosen
    /// colour 9 among three, a try that matches slot 0 though no slot is filled, and a pool and a
    /// stage out of range.
    /// </summary>
    [Theory]
    [InlineData("{\"isActive\":tru")]
    [InlineData("null")]
    [InlineData("{\"isActive\":true,\"maxColor\":0}")]
    [InlineData("{\"maxColor\":3,\"result\":[0,0,1],\"selectingElixirs\":[-1,-1,-1]}")]
    [InlineData("{\"maxColor\":3,\"result\":[0,2,1],\"selectingElixirs\":[9,-1,-1]}")]
    [InlineData("{\"maxColor\":3,\"result\":[0,2,1],\"selectingElixirs\":[-1,-1,-1],\"playerTried\":[[0,1,2]]}")]
    [InlineData("{\"maxColor\":3,\"result\":[0,2,1],\"selectingElixirs\":[-1,-1,-1],\"poolIdx\":99}")]
    [InlineData("{\"maxColor\":3,\"result\":[0,2,1],\"selectingElixirs\":[-1,-1,-1],\"stageIdx\":-1}")]
    public void ADamagedRecordIsLoggedAndTheEventBeginsAnew(string record)
    {
        // Announced before the host is built, because the constructor stores the record and starts
        // the module.
        ExpectError("MagicCauldron");
        using var host = new SmallHost(record: record);
        host.WinLevel();
        var cauldron = host.Cauldron;
        Assert.Equal(
            new { IsActive = true, NumJoinEvent = 1, ElixirCount = 3, MaxColor = 3 },
            new { cauldron.IsActive, cauldron.NumJoinEvent, cauldron.ElixirCount, cauldron.MaxColor });
    }

    [Fact]
    public void APoolIsNotFollowedByItselfNorByOneOfItsExtremes()
    {
        using var host = new SmallHost();
        // Two hundred draws make it all but certain that each permitted pool turns up, and a
        // forbidden one too.
        HashSet<int> Drawn(Func<int> draw) => [.. Enumerable.Range(0, 200).Select(_ => draw())];

        // Pools 1, 2 and 4 have a super-easy stage.
        Assert.Equal([0, 1, 2, 3, 4], Drawn(() => host.Config.GetRandomPoolIdx(0, -1)).Order());
        // After pool 1, neither it nor 2 and 4 may follow, which leaves 0 and 3.
        Assert.Equal([0, 3], Drawn(() => host.Config.GetRandomPoolIdx(0, 1)).Order());
        Assert.Equal([2, 4], Drawn(() => host.Config.GetRandomPoolSuperEasyInitConfig(1)).Order());
    }

    [Fact]
    public void EveryTextKeyHasASentenceInEveryLanguage()
    {
        using var host = new SmallHost();
        var files = Directory.GetFiles(Path.Combine(Assets.Folder, "modules", "texts"));
        var english = LocalizationConstants.Keys.ToDictionary(static key => key, OrlexLocalizationText.Of);
        // Keys with the prefix magic_pot_ are checked in English only.
        var ownKeys = english.Keys.Where(static key => !key.StartsWith("magic_pot_")).ToList();
        // An empty folder would let the check of all files pass.
        Assert.Equal(10, files.Length);
        // These fragments look like remains of a key, so a text that holds one counts as missing.
        Assert.DoesNotContain(english.Values, static text => text.Contains("exclamation") || text.Contains(" br ") || text.Contains('_'));
        Assert.All(files, file => Assert.Empty(ownKeys.Except(GeneralJson.Read<Dictionary<string, string>>(File.ReadAllText(file))!.Keys)));
    }
}
