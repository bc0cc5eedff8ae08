/*
 * Checks that the bots in the contests and leaderboards keep their names and pictures when the
 * country, the network or the player's own name changes. A test sets a country with FindCountry,
 * begins the rounds with StartRounds and takes a picture of the lists as strings, through Looks or
 * the shorter Names. It then changes something and compares a second picture with the first.
 * Rivals puts the bots of each list in the order of their Id, so both pictures can be compared row
 * by row.
 */
using System.Text.RegularExpressions;
using LiveOps;
using LiveOps.Data;
using Pexa.GameServer;
using Vantle;

namespace GameTests;

/// <summary>Who the player meets in the contests and leaderboards, by name and picture.</summary>
public sealed class RivalTests : LeagueSession
{
    /// <summary>
    /// The saved records from which a test removes the country, to make them look like those of the
    /// earlier version.
    /// </summary>
    private static readonly string[] s_records = ["Settings", "Competition", "Blitz", "DeliveryChamp"];

    /// <summary>The look-up of the player's address answers; it has no answer without a network.</summary>
    private void FindCountry(string country)
    {
        // The address is set directly, without a request, and one step lets the game take it up.
        // An empty text stands for no answer.
        WebRequestHelper.ipInfo.country = country;
        App.Step();
    }

    private void StartRounds(bool friday)
    {
        // Sessions begin on a Monday, and four days later it is Friday, when Blitz has its rounds.
        // The restart comes first, so that the races start on the day that is tested.
        if (friday) Relaunch(4 * Day);
        Model.StartNewRound();
        Model.StartNewWinStreakRace();
        Win();
    }

    private static List<LeaderboardRecordData>[] Standings()
    {
        List<LeaderboardRecordData>[] lists = [];
        // The lists arrive through a callback, which has to run before the method returns;
        // otherwise both would be missing from the result.
        Model.GetAllLeaderboardRecords((world, country, _) => lists = [world!, country!]);
        return [.. Rounds(), .. lists];
    }

    private static List<LeaderboardRecordData>[] Rounds() =>
    [
        Model.GetRaceRecords().records!,
        Model.GetWinStreakRaceRecords().records!,
        Model.GetWeeklyContestRecords().records!,
        Blitz.GetRecords().all!,
        Delivery.GetRecords().all!,
    ];

    private static string[] Names(IEnumerable<List<LeaderboardRecordData>> standings) =>
        [.. Rivals(standings).Select(static row => row.Name)];

    private static string[] Looks(IEnumerable<List<LeaderboardRecordData>> standings) =>
        [.. Rivals(standings).Select(static row => $"{row.Id} {row.Name} {row.Avatar} {row.AvatarFrame} {row.Rank}")];

    /// <summary>
    /// The player's row is left out. Sorting by Id keeps each bot at its index when scores change
    /// the order of a list.
    /// </summary>
    private static IEnumerable<LeaderboardRecordData> Rivals(IEnumerable<List<LeaderboardRecordData>> standings) =>
        standings.SelectMany(static list => list.Where(static row => row.IsBotRecord()).OrderBy(static row => row.Id));

    [Theory]
    [InlineData("JP", false), InlineData("JP", true), InlineData("", false), InlineData("", true)]
    public void RivalsStayThemselvesWhenThePlayerTravelsOrLosesTheNetwork(string home, bool friday)
    {
        FindCountry(home);
        StartRounds(friday);
        FindCountry(home);
        var rivals = Looks(Rounds());
        foreach (var country in (string[])["", "RU", "", "VN", "JP"])
        {
            KillAndRestart();
            // Compared twice in each round of the loop: right after the start, before the new
            // country is known, and again once it is.
            Assert.Equal(rivals, Looks(Rounds()));
            FindCountry(country);
            Assert.Equal(rivals, Looks(Rounds()));
        }
    }

    [Fact]
    public void ARoundThatBeginsWithoutANetworkHasRivalsFromTheLastKnownCountry()
    {
        FindCountry("RU");
        // A new week begins and no country is looked up after this restart, so Cyrillic names can
        // only come from the RU that was found before.
        Relaunch(7 * Day);
        StartRounds(friday: false);
        Assert.All(Names(Rounds()), static name => Assert.Matches(@"\p{IsCyrillic}", name));
    }

    /// <summary>They change once at most, and to those that the earlier version showed there.</summary>
    [Fact]
    public void RoundsOfAnEarlierVersionKeepTheFirstCountryThatIsKnown()
    {
        FindCountry("RU");
        Relaunch(7 * Day);
        StartRounds(friday: false);
        var rivals = Looks(Rounds());
        Data.SaveNow();
        // Cuts the country out of the saved text, so that ,"country":"RU" disappears together with
        // its comma. The save before this has put the running rounds there.
        foreach (var record in s_records)
            Preferences.Set(record, Regex.Replace(Preferences.GetText(record), ",\"country\":\"[^\"]*\"", ""));
        Preferences.Save();

        KillAndRestart();
        Assert.NotEqual(rivals, Looks(Rounds()));
        // The first country that is found is kept with the rounds, which is why VN after the next
        // restart changes nothing.
        FindCountry("RU");
        Assert.Equal(rivals, Looks(Rounds()));
        App.Step();
        KillAndRestart();
        FindCountry("VN");
        Assert.Equal(rivals, Looks(Rounds()));
    }

    [Fact]
    public void NobodyHasThePlayersNameAndAllOthersKeepTheirs()
    {
        StartRounds(friday: true);
        Data.PlayerModel.SetUserName("Pepper");
        var before = Names(Standings());
        foreach (var list in Standings())
        {
            var taken = list.First(static row => row.IsBotRecord()).Name;
            // Writes the rival's name in capitals and with its space elsewhere: "Anna Lee" becomes
            // "A NNALEE". It must still count as the same name.
            Data.PlayerModel.SetUserName(taken.ToUpperInvariant().Replace(" ", "").Insert(1, " "));
            var after = Names(Standings());
            Assert.Contains(taken, before);
            // Both arrays follow the Ids, so each pair is one rival. Those with the taken name
            // must have another, and nobody else may have changed.
            foreach (var (old, now) in before.Zip(after))
                if (old.Replace(" ", "").Equals(taken.Replace(" ", ""), StringComparison.OrdinalIgnoreCase)) Assert.NotEqual(old, now);
                else Assert.Equal(old, now);
            Assert.All(Standings(), static rows => Assert.Distinct(rows.Select(static row => row.Name)));
            Data.SaveNow();
            KillAndRestart();
            Assert.Equal(after, Names(Standings()));
        }
        Data.PlayerModel.SetUserName("Pepper");
        Assert.Equal(before, Names(Standings()));
    }

    /// <summary>A rival who has given way to the player's animal has the old one again, as after a restart.</summary>
    [Fact]
    public void TryingOnAnAnimalLeavesNoTraceAmongTheRivals()
    {
        StartRounds(friday: false);
        var before = Looks(Standings());
        for (var animal = 1; animal < 6; animal++)
        {
            Data.PlayerModel.SetAvatar(animal);
            // Called for its effect alone: a rival gives way to the player's animal when the lists
            // are built, so without this the loop would test nothing.
            Standings();
        }
        Data.PlayerModel.SetAvatar(0);
        Assert.Equal(before, Looks(Standings()));
    }

    [Theory, InlineData("JP"), InlineData("KR"), InlineData("CN")]
    public void WithoutTheLettersRivalsHaveEnglishNamesAndPlayersTheirOwn(string country)
    {
        App.HideSystemFonts();
        FindCountry(country);
        StartRounds(friday: false);
        Data.PlayerModel.SetUserName("李小龙");
        Assert.All(Names(Standings()), static name => Assert.True(Fonts.CanDraw(name), name));
        Assert.Contains(Model.GetRaceRecords().records!, static row => row.Name == "李小龙");

        // Without a typed name the server's row gets a made-up one, which has to be drawable with
        // the fonts at hand. A typed name stays as it is.
        string[] onServer = [.. new[] { "", "李小龙" }.Select(typed =>
            GameServer.ConvertToRecordData(new() { userId = "u1", playerInfo = new() { Name = typed, Country = country } }).Name)];
        Assert.Equal((true, "李小龙"), (Fonts.CanDraw(onServer[0]), onServer[1]));
    }

    [Fact]
    public void OnTheServerOnlyMadeUpNamesGiveWayToThePlayers()
    {
        var nameless = Row("u1", "");
        // The player has the made-up name of u1 in small letters, which u2 has typed as well. The
        // server still knows the player, u3, as Pepper.
        var mine = new LeaderboardRecordData { Id = "u3", Name = nameless.Name.ToLowerInvariant(), Score = 30, IsMyRecord = true };
        LeaderboardRecordData[] server = [nameless, Row("u2", mine.Name), Row("u3", "Pepper")];
        var list = LeaderboardLists.BuildMergedList(server, [], 1000, ref mine, "u3", eligible: true);
        // The typed name of u2 stays, and u3 appears under the present name instead of Pepper.
        Assert.Equal(["u2", "u3"], list.Where(row => row.Name == mine.Name).Select(static row => row.Id).Order());
        // Read from the row that was passed in, so the merge has to rename that object itself.
        // Case is ignored, as a mere difference in capitals would not tell the two apart.
        Assert.NotEqual(mine.Name, nameless.Name, StringComparer.OrdinalIgnoreCase);

        static LeaderboardRecordData Row(string id, string typed) =>
            GameServer.ConvertToRecordData(new() { userId = id, score = 40, playerInfo = new() { Name = typed, Country = "GB" } });
    }
}
