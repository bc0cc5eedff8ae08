/*
 * Checks the clock that timed events share and the ranking of their rows, including what both keep
 * in JSON. The windows run on local timestamps, which the headless app moves by skipping time.
 */
using LiveOps.Data;
using Vantle;

namespace GameTests;

public class EventClockTests
{
    private enum RoundState { None, Running, Finished }

    [Fact]
    public void AWindowCountsDownOnlyWhileItIsOpenAndReportsEachChangeOnce()
    {
        using var app = new HeadlessApp();
        var now = TimeHelper.GetNowTimestamp(utcTime: false);
        var round = new EventLeaderboardData<RoundState> { startAt = now + 10, endAt = now + 30, State = RoundState.Running };
        // Before the start the end countdown is 0, not 30.
        Assert.Equal((10, 0, false), Read(round));

        app.Skip(10);
        Assert.Equal((0, 20, true), Read(round));
        // The opening was already reported by the UpdateTime inside Read.
        Assert.False(round.UpdateTime(1));

        var loaded = FieldJson.Read<EventLeaderboardData<RoundState>>(FieldJson.Write(round));
        Assert.Equal(RoundState.Running, loaded.State);
        // State survives the JSON, but a loaded round reports its opening afresh.
        Assert.True(loaded.UpdateTime(1));

        app.Skip(20);
        Assert.Equal((0, 0, true), Read(round));

        // UpdateTime uses up the report of a change, so call Read once for each moment.
        static (float, float, bool) Read(EventClockData clock) => (clock.GetStartCountdown(), clock.GetEndCountdown(), clock.UpdateTime(1));
    }

    [Fact]
    public void RowsRankByScoreThenByWhoCameFirstAndKeepTheirShortKeys()
    {
        List<LeaderboardRecordData> rows =
        [
            new() { Id = "low", Score = 11 },
            new() { Id = "late", Score = 12, UpdatedAt = 100 },
            new() { Id = "#1", Score = 12, UpdatedAt = 50 },
        ];
        LeaderboardRecordData.SortAndRank(rows);

        // Equal scores go to the lower UpdatedAt, 50 before 100.
        Assert.Equal([("#1", 1, true), ("late", 2, false), ("low", 3, false)], rows.Select(r => (r.Id, r.Rank, r.IsBotRecord())));
        Assert.Equal("""{"i":"low","n":"","s":11,"u":0,"a":[0,0],"c":"","bs":-1}""", FieldJson.Write(rows[2]).Replace("11.0", "11"));
        Assert.Equal(0, FieldJson.Read<LeaderboardRecordData>("""{"a":[]}""").Avatar);
    }
}
