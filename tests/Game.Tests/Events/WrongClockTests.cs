using LiveOps;
using LiveOps.Data;
using Orlexia.MagicCauldron;
using Stages;
using Vantle;
using Vantle.Data.JObject;

namespace GameTests;

/// <summary>
/// The game is started with a wrong clock, which is put right while a level is played. The player then has what a twin has whose clock was
/// always right.
/// </summary>
public sealed class WrongClockTests : LeagueSession
{
    private const int Level = 48, Tuesday = 1, Friday = 4, Year = 365 * Day;

    private static MagicCauldronService Cauldron => ServiceRegistry.Get<MagicCauldronService>();

    /// <param name="day">From a Monday on; it is five in the afternoon.</param>
    /// <param name="off">Seconds by which the clock is ahead, or behind.</param>
    /// <param name="hasServer">Whether a time server puts the clock right, or the system.</param>
    [Theory]
    [InlineData(Tuesday, Hour, false), InlineData(Tuesday, Hour, true)]
    [InlineData(Tuesday, -Hour, false)]
    [InlineData(Tuesday, 7 * Day, false), InlineData(Tuesday, 7 * Day, true)]
    [InlineData(Tuesday, -7 * Day, false), InlineData(Tuesday, -7 * Day, true)]
    [InlineData(Tuesday, -20 * Year, false), InlineData(Tuesday, -20 * Year, true)]
    [InlineData(Friday, 8 * Hour, false), InlineData(Friday, 8 * Hour, true)]
    [InlineData(Friday, 30 * Day, false), InlineData(Friday, -30 * Day, true)]
    public void NothingIsLostWhenAWrongClockIsPutRight(int day, int off, bool hasServer)
    {
        var right = PlayOn(day, 0, hasServer);
        var wrong = PlayOn(day, off, hasServer);
        // A rival who has arrived by a clock that was ahead stays the winner.
        if (off > Hour) (right["race"], wrong["race"]) = ("", "");
        Assert.Equal(right, wrong);
    }

    private Dictionary<string, string> PlayOn(int day, int off, bool hasServer)
    {
        StartAnew(new DateTime(2026, 3, 2, 17, 0, 0, DateTimeKind.Local).AddDays(day).ToUniversalTime());
        Data.PlayerModel.SetLevel(Level);
        for (var i = 0; i < 10; i++) Data.PlayerData.AddLevelFinishTime(1500); // slow rivals
        Start();
        Model.StartNewRound();
        Model.StartNewWinStreakRace();
        Data.QuestsModel.AddCollectionItem(3);
        Win(2);
        Cauldron.PoolIdx = 0; // starts the run
        Data.SaveNow();

        KillAndRestart(60 + off);
        Start();
        App.Run(2);
        Model.GetWeeklyContestRecords();
        var player = new LevelPlayer(App);
        player.Open(Level + 2);
        if (hasServer)
        {
            var now = Time.UtcNow.AddSeconds(-off).ToUnixTimestampInt();
            Configuration.KeyValues["TARSK_TIME_API"] = "https://time.invalid";
            Http.StandIn = _ => new(200, $"{now}");
            WebRequestHelper.RequestTarskTime();
        }
        else App.TurnClock(-off);
        Assert.True(player.Play(new AttentivePlayer()).Won);
        Data.QuestsModel.AddCollectionItem(1);
        App.Run(1);

        var (collection, session) = (Data.QuestData.collection, Data.DataCollection.session);
        return new()
        {
            ["race"] = $"{Round.State} {Round.score} {Round.rank} {Round.Duration / 60}",
            ["streak race"] = $"{Streak.State} {Streak.score}",
            ["contest"] = $"{Contest.GetEndCountdown() > 0} {Contest.score}",
            ["collection"] = $"{collection.itemIdx} {collection.itemCount}",
            ["blitz"] = $"{Blitz.Round.State} {Blitz.Round.score} {Blitz.data.streak}",
            ["deliveries"] = $"{Delivery.Round.State} {Delivery.Round.score}",
            ["cauldron"] = $"{Cauldron.Status} {Cauldron.IsEventStarted} {(Cauldron.IsActive ? Cauldron.ElixirCount : 0)}",
            ["player"] = $"{Data.PlayerData.live} {Data.PlayerData.level} {Data.PlayerData.winStreak} {session.SessionsTotal}",
        };
    }

    /// <summary>
    /// An item is won in every frame around the midnight that ends a week. The clock is right, or was put right shortly before, when it had
    /// already shown the Monday.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(Hour)]
    public void GoldenItemsCountForTheWeekInWhichTheyAreWon(int ahead)
    {
        var monday = new DateTime(2026, 3, 9, 0, 0, 0, DateTimeKind.Local).ToUniversalTime();
        StartAnew(monday.AddSeconds(ahead - 600));
        Data.PlayerModel.SetLevel(Level);
        Start();
        if (ahead > 0) TurnClock(-ahead);
        App.Skip((monday - Time.UtcNow).TotalSeconds - 1.5);

        var (before, after) = (0, 0);
        for (; after < 90; App.Step())
        {
            if (Time.UtcNow < monday) before++;
            else after++;
            Data.AddCollectionPoints(1);
        }
        Data.SaveNow();
        KillAndRestart();
        Assert.Equal(after, Data.QuestData.collection.itemCount);
        KillAndRestart(-Day);
        Assert.Equal(before, Data.QuestData.collection.itemCount);
    }

    private static void Start()
    {
        Data.Init();
        GameModules.Start();
        Data.OnRemoteConfigFetched();
    }

    /// <summary>
    /// A round that began under the wrong clock goes on. Lives grow back, and the next streak race comes nearer, for as long as the game
    /// was really away.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void TheClockIsPutRightWhileTheGameIsMinimisedOrTheMachineSleeps(bool minimised)
    {
        Start();
        TurnClock(-5 * Hour);
        Model.StartNewRound();
        Data.PlayerModel.SetCurrency(IDs.Currency.c_Live, 1, "");
        Streak.newRoundCountdown = 1800;
        var (round, life) = (Round.Duration, Data.PlayerData.liveRegenTime);
        if (minimised) App.SetPaused(true);
        App.Skip(100);
        App.TurnClock(5 * Hour);
        if (minimised) App.SetPaused(false);
        App.Step();
        Assert.Equal((RaceRoundData.State_.Racing, 1), (Round.State, Data.PlayerData.live));
        Assert.InRange(round - Round.Duration, 99, 102);
        Assert.InRange(life - Data.PlayerData.liveRegenTime, 99, 102);
        Assert.InRange(1800 - Streak.newRoundCountdown, 99, 102);
    }

    /// <summary>Neither records nor listeners may grow when the models load once more.</summary>
    [Fact]
    public void ModelsThatLoadOnceMoreChangeNothing()
    {
        Start();
        Model.StartNewRound();
        Model.StartNewWinStreakRace();
        Win();
        Data.SaveNow();
        var before = Records();
        for (var i = 0; i < 3; i++) Data.DataCollection.OnClockSet(0);
        Assert.Equal(before, Records());
        Win();
        Assert.Equal((2, 2, 2, 4), (Round.score, Streak.score, Contest.score, Delivery.Round.score));

        static string[] Records() => [.. Data.DataCollection.GetData().Values.Cast<JObjectData>().Select(static record => record.ToJson())];
    }

    [Fact]
    public void SleepSummerTimeDevelopersAndAGameLeftOpenForDaysSetNoClock()
    {
        using var local = new LocalZone("America/Los_Angeles");
        RestartAt("2026-03-07 12:00:00");
        Data.Init();
        var heard = 0;
        EventDispatcher.AddListener<ClockSetEvent>(_ => heard++);
        for (var hour = 0; hour < 72; hour++)
        {
            App.TurnClock(2); // it runs a little too slowly, and the system mends that
            App.Skip(Hour);
            App.Step();
        }
        TimeHelper.Cheat.Value = true; // developers let time pass
        TimeHelper.DayCheat.Value = 3;
        App.Run(1.1f);
        Assert.Equal(0, heard);
        App.TurnClock(90);
        App.Run(1.1f);
        Assert.Equal(1, heard);
    }
}
