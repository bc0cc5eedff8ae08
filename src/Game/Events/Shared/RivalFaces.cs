namespace LiveOps.Data;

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
