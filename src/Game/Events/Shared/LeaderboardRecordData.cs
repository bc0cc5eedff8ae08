namespace LiveOps.Data;

/// <summary>One row of a standings list: the player, a bot, or a player known to the game server. Sorts best first.</summary>
public class LeaderboardRecordData : IComparable<LeaderboardRecordData>
{
    // The field names are the keys of the cached leaderboards.
    [Saved] private string i = "";
    [Saved] private string n = "";
    [Saved] private float s;
    [Saved] private int u;
    [Saved] private int[] a = [0, 0];
    [Saved] private string c = "";
    [Saved] private int bs = -1;

    /// <summary>A user id, "player", or "#" and a number for a bot.</summary>
    public string Id { get => i; set => i = value; }
    public string Name { get => n; set => n = value; }
    public float Score { get => s; set => s = value; }
    /// <summary>A local timestamp. Of two equal scores, the earlier one ranks higher.</summary>
    public int UpdatedAt { get => u; set => u = value; }
    public int AvatarFrame { get => Looks[0]; set => Looks[0] = value; }
    public int Avatar { get => Looks[1]; set => Looks[1] = value; }
    /// <summary>Two letters, or empty.</summary>
    public string Country { get => c; set => c = value; }
    /// <summary>Seconds that a race bot needs for a level; -1 for every other row.</summary>
    public int BotSpeed { get => bs; set => bs = value; }
    /// <summary>The place given by the last sort, from 1.</summary>
    [field: NotSaved] public int Rank { get; set; }
    [field: NotSaved] public bool IsMyRecord { get; set; }
    /// <summary>What the name was made up from; null for one that a player has typed.</summary>
    [field: NotSaved] public MadeUpName? MadeUpName { get; set; }

    /// <summary>Frame and avatar. A cached row may come with fewer than two cells.</summary>
    private int[] Looks
    {
        get
        {
            if (a is not { Length: >= 2 }) Array.Resize(ref a, 2);
            return a;
        }
    }

    public bool IsBotRecord() => i.StartsWith('#');

    /// <summary>The player's own record, not yet ranked.</summary>
    public static LeaderboardRecordData OfPlayer(IPlayerModelProfile profile, string id, int score) => new()
    {
        Id = id,
        Name = profile.UserName,
        Score = score,
        Avatar = profile.Avatar,
        AvatarFrame = profile.AvatarFrame,
        IsMyRecord = true,
    };

    /// <summary>For lists that are kept: ranking changes the rivals who have the player's name or animal.</summary>
    public LeaderboardRecordData Copy()
    {
        var copy = (LeaderboardRecordData)MemberwiseClone();
        copy.a = [.. Looks];
        return copy;
    }

    /// <summary>A copy at another rank, for the row that travels from there.</summary>
    public LeaderboardRecordData AtRank(int rank)
    {
        var copy = Copy();
        copy.Rank = rank;
        return copy;
    }

    public int CompareTo(LeaderboardRecordData? other)
    {
        if (other == null) return -1;
        return s != other.s ? other.s.CompareTo(s) : u.CompareTo(other.u);
    }

    /// <summary>Sorts the rows best first and numbers their ranks from 1. Equal rows keep their order.</summary>
    public static void SortAndRank(List<LeaderboardRecordData> records)
    {
        var sorted = records.Order().ToArray();
        for (var place = 0; place < sorted.Length; place++)
        {
            records[place] = sorted[place];
            records[place].Rank = place + 1;
        }
        RivalFaces.TellApart(records);
        RivalNames.LeaveOwn(records);
    }
}

/// <summary>Lets rivals be told apart by their animals: none has the player's own, and near ones have different ones.</summary>
public static class RivalFaces
{
    /// <summary>
    /// It goes by the bots' numbers and not by their ranks, so that each keeps his animal while they overtake each other. In a handful,
    /// all are different.
    /// </summary>
    /// <param name="ranked">A list with the player in it. Only the bots among them change.</param>
    public static void TellApart(IReadOnlyList<LeaderboardRecordData> ranked)
    {
        LeaderboardRecordData[] bots = [.. ranked.Where(static row => row.IsBotRecord())
            .OrderBy(static bot => bot.Id.Length).ThenBy(static bot => bot.Id, StringComparer.Ordinal)];
        var count = AssetsCollection.Instance.avatars.Count;
        var reach = bots.Length < count ? bots.Length : count / 2 - 1;
        for (var i = 0; i < bots.Length; i++)
            while (HasDouble(bots, i, i - reach, i)) TakeNext(bots[i]);

        // Only those who wear the player's animal give way to him, so all others keep theirs when he takes another.
        var own = ranked.FirstOrDefault(static row => row.IsMyRecord)?.Avatar ?? -1;
        for (var i = 0; i < bots.Length; i++)
        {
            if (bots[i].Avatar != own) continue;
            do TakeNext(bots[i]);
            while (bots[i].Avatar == own || HasDouble(bots, i, i - reach, i + reach + 1));
        }
    }

    /// <summary>Whether one of the bots in a range has the animal of this one.</summary>
    private static bool HasDouble(LeaderboardRecordData[] bots, int index, int from, int to)
    {
        for (var i = Math.Max(from, 0); i < Math.Min(to, bots.Length); i++)
            if (i != index && bots[i].Avatar == bots[index].Avatar) return true;
        return false;
    }

    private static void TakeNext(LeaderboardRecordData bot) => bot.Avatar = (bot.Avatar + 1) % AssetsCollection.Instance.avatars.Count;
}

/// <summary>Leaves the player's name to the player.</summary>
public static class RivalNames
{
    /// <summary>
    /// A rival whose made-up name is the player's own, whatever its capitals and blanks, gets another that nobody has. All others keep
    /// theirs.
    /// </summary>
    /// <param name="ranked">A list with the player in it.</param>
    public static void LeaveOwn(IReadOnlyList<LeaderboardRecordData> ranked)
    {
        var own = Letters(ranked.FirstOrDefault(static row => row.IsMyRecord)?.Name);
        if (own.Length == 0) return;
        foreach (var row in ranked)
        {
            if (row.IsMyRecord || row.MadeUpName == null || !IsOwn(row.Name)) continue;
            var taken = ranked.Select(static other => other.Name).ToHashSet();
            do row.MadeUpName = row.MadeUpName.NextFree(taken);
            while (IsOwn(row.MadeUpName.Text));
            row.Name = row.MadeUpName.Text;
        }

        bool IsOwn(string name) => Letters(name).Equals(own, StringComparison.OrdinalIgnoreCase);
    }

    private static string Letters(string? name) => string.Concat((name ?? "").Where(static letter => !char.IsWhiteSpace(letter)));
}
