namespace LiveOps.Data;

/// <summary>Joins the game server's rows, the bots and the player to one ranked list.</summary>
public static class LeaderboardLists
{
    public const int MIN_LEVEL_IN_LEADERBOARD = 10;

    /// <summary>Bots fill what the server leaves of the limit. When the server lists the player, that row becomes the own record.</summary>
    public static List<LeaderboardRecordData> BuildMergedList(IEnumerable<LeaderboardRecordData> serverRecords,
        IEnumerable<LeaderboardRecordData> botCache, int limit, ref LeaderboardRecordData myRecord, string myId, bool eligible)
    {
        var list = FilterByMinLevel(serverRecords);
        var serverFillsIt = list.Count >= limit;
        list.AddRange(botCache.Take(limit - list.Count));
        InsertMyRecord(list, ref myRecord, myId, eligible);
        SortAndAssignRanks(list);
        var isBeyond = serverFillsIt && (myRecord.Rank < 1 || myRecord.Rank > limit);
        if (list.Count > limit) list.RemoveRange(limit, list.Count - limit);
        if (isBeyond) myRecord.Rank = EstimateRankBeyondList(list, myRecord.Score, limit);
        return list;
    }

    public static List<LeaderboardRecordData> FilterByMinLevel(IEnumerable<LeaderboardRecordData> records) =>
        [.. records.Where(static record => record.Score >= MIN_LEVEL_IN_LEADERBOARD)];

    public static void InsertMyRecord(List<LeaderboardRecordData> list, ref LeaderboardRecordData myRecord, string myId, bool eligible)
    {
        if (list.Find(record => record.Id == myId) is { } listed)
        {
            listed.Name = myRecord.Name; // the server may not have heard of a change yet
            listed.Avatar = myRecord.Avatar;
            listed.AvatarFrame = myRecord.AvatarFrame;
            listed.Score = myRecord.Score;
            listed.IsMyRecord = true;
            myRecord = listed;
        }
        else if (eligible)
        {
            list.Add(myRecord);
        }
    }

    public static void SortAndAssignRanks(List<LeaderboardRecordData> list) => LeaderboardRecordData.SortAndRank(list);

    /// <summary>Guesses a place below the last row from how fast the scores fall in the list's lower half.</summary>
    public static int EstimateRankBeyondList(List<LeaderboardRecordData> sorted, float score, int limit)
    {
        if (sorted.Count == 0 || sorted[^1].Score <= score) return limit + 1;
        var last = sorted[^1].Score;
        var middle = sorted[sorted.Count / 2].Score;
        var estimate = limit + Math.Ceiling(limit * .5 * (last - score) / Math.Max(middle - last, 1));
        return (int)Math.Max(limit + 1, Math.Min(estimate, 10 * limit));
    }
}
