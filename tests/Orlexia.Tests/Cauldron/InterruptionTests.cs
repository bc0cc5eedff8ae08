/*
 * Taps the right colours for the free slots of a stage, lets a delay pass, interrupts the game and
 * then compares service, board and wallet with what the guess should have left. Every delay gets a
 * host of its own. After a kill, a second host starts on the same folder, while the other two
 * blows go on with the same host.
 */
namespace OrlexiaTests;

/// <summary>The last bottle of a guess is tapped, and then the board is closed, destroyed or the game killed, ever later.</summary>
public sealed class InterruptionTests : IDisposable
{
    public enum Blow { Close, Destroy, Kill }

    private const int Elixir = 40;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("orlexia");

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    [InlineData(Blow.Close, 2, false)]
    [InlineData(Blow.Close, 2, true)]
    [InlineData(Blow.Close, 6, true)]
    [InlineData(Blow.Destroy, 2, false)]
    [InlineData(Blow.Destroy, 6, true)]
    [InlineData(Blow.Kill, 2, false)]
    [InlineData(Blow.Kill, 2, true)]
    [InlineData(Blow.Kill, 6, true)]
    public void NothingIsLostOrDoubledAndTheBoardWorksAgain(Blow blow, int stage, bool wins)
    {
        // A win is sampled from 0 to about 13.75 seconds in steps of .55, a miss from 0 to about
        // 3.9 in steps of .3.
        for (var delay = 0f; delay < (wins ? 14 : 4); delay += wins ? .55f : .3f)
        {
            // A folder for each delay keeps a relaunch from finding the record of the delay
            // before.
            var folder = blow == Blow.Kill ? Path.Combine(_folder.FullName, $"{delay}") : null;
            var host = new SmallHost(folder: folder);
            // Without WearDown the recipe still evades, so the same taps miss. OpenRun sets the
            // elixir after this step, so the worn-down guesses do not count against the 40.
            host.OpenRun(stage, Elixir, before: wins ? static cauldron => cauldron.WearDown() : null);
            var colors = host.Cauldron.RightColors;
            host.TapBottles(colors);
            host.App.Run(delay);

            if (blow == Blow.Close) host.CloseBoard();
            if (blow == Blow.Destroy) host.Board.Owner.Destroy();
            if (blow == Blow.Kill) host = new(folder: folder);
            // Each bottle costs one elixir, so three free slots would leave 37.
            Check(host, stage, wins, elixirLeft: Elixir - colors.Count);
            host.Dispose();
        }
    }

    private static void Check(SmallHost host, int stage, bool wins, int elixirLeft)
    {
        var cauldron = host.Cauldron;
        if (cauldron.IsCanShowEvent)
        {
            host.OpenBoard();
            Assert.Equal(elixirLeft, cauldron.ElixirCount);
            Assert.Equal(cauldron.FreeColors, host.ColorsOnCounter());
            host.App.Tap("Top/Close");
            host.App.Run(.2f);
        }
        IEnumerable<string> leftover = cauldron.IsRunComplete ? [host.Config.EndReward(elixirLeft).ToJsonString()] : [];
        Assert.Equal(wins ? stage + 1 : stage, cauldron.PlayerStage);
        // OpenRun jumps to the stage, so the stages before it were not paid. A win at stage 2
        // makes three stages due, and skipping two leaves only the reward of stage 2. A miss
        // leaves the wallet empty.
        Assert.Equal(host.RewardsDue().Skip(stage).Concat(leftover), host.Wallet);
    }
}
