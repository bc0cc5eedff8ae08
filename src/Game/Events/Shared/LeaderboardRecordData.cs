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
    public int Rank { get; set; }
    public bool IsMyRecord { get; set; }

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

    /// <summary>A copy at another rank, for the row that travels from there.</summary>
    public LeaderboardRecordData AtRank(int rank) => new()
    {
        Id = Id,
        Name = Name,
        Score = Score,
        Avatar = Avatar,
        AvatarFrame = AvatarFrame,
        Country = Country,
        IsMyRecord = IsMyRecord,
        Rank = rank,
    };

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
    }
}

/// <summary>Lets rivals be told apart by their animals: none has the player's own, and no two neighbours have the same.</summary>
public static class RivalFaces
{
    /// <param name="ranked">A list with the player in it, the best first. Only the bots among them change.</param>
    public static void TellApart(IReadOnlyList<LeaderboardRecordData> ranked)
    {
        var bots = ranked.Where(static row => row.IsBotRecord()).ToList();
        var own = ranked.FirstOrDefault(static row => row.IsMyRecord)?.Avatar ?? -1;
        if (bots.Count < AssetsCollection.Instance.avatars.Count) GiveEachItsOwn(bots, own);
        else PartNeighbours(ranked, own);
    }

    /// <summary>It goes by the bots' numbers, so that they keep their animals while the ranks change before the player's eyes.</summary>
    private static void GiveEachItsOwn(List<LeaderboardRecordData> bots, int own)
    {
        HashSet<int> taken = [own];
        foreach (var bot in bots.OrderBy(static bot => bot.Id.Length).ThenBy(static bot => bot.Id, StringComparer.Ordinal))
            while (!taken.Add(bot.Avatar)) TakeNext(bot);
    }

    private static void PartNeighbours(IReadOnlyList<LeaderboardRecordData> ranked, int own)
    {
        for (var i = 0; i < ranked.Count; i++)
        {
            if (!ranked[i].IsBotRecord()) continue;
            var above = i > 0 ? ranked[i - 1].Avatar : own;
            var below = i + 1 < ranked.Count && !ranked[i + 1].IsBotRecord() ? ranked[i + 1].Avatar : own;
            while (ranked[i].Avatar is var face && (face == own || face == above || face == below)) TakeNext(ranked[i]);
        }
    }

    private static void TakeNext(LeaderboardRecordData bot) => bot.Avatar = (bot.Avatar + 1) % AssetsCollection.Instance.avatars.Count;
}
