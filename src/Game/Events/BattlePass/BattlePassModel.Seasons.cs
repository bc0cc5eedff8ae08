using static LiveOps.Data.PastRoundsData;

namespace LiveOps.Data;

// The way from one season to another, which a wrong clock may also take.
public sealed partial class BattlePassModel
{
    private static List<PaidPass> PaidPasses => DataManager.Instance.PlayerData.paidPasses;

    private IEnumerable<PastRound> LeftSeasons =>
        m_pastRounds.data.rounds.Where(static round => round is { feature: LiveOpsFeature.BattlePass, saved.Length: > 0 });

    /// <summary>Begins a season, or goes on with one that the clock has come back to. False when the turned clock allows neither.</summary>
    private bool TurnToThisMonth(bool isClockSet)
    {
        if (data.HasClaims) OweWhatWasReached();
        if (isClockSet) data.lastSeen = 0; // that was wrong
        int? wrong = isClockSet ? data.timer.startAt : null;
        var start = ThisMonth.ToUnixTimestampInt();
        if (m_pastRounds.Turn(LiveOpsFeature.BattlePass, data, data.timer.OpenedAt, start, IsBought) is not { } saved) return false;

        ResetProgress(keepPremium: false);
        data.lastSeen = 0;
        if (saved.Length == 0)
        {
            SetWindow(ThisMonth);
            data.id++;
        }
        else
        {
            data.Load(saved);
            TakeOverLatePayment();
        }
        OweForUnclaimedSeasons();
        TakePassesOutOfWrongSeasons(wrong);
        return true;
    }

    private static BattlePassData Read(PastRound season) => FieldJson.Read<BattlePassData>(season.saved);

    private static bool IsBought(string season) =>
        FieldJson.Read<BattlePassData>(season) is { premiumUnlocked: true } or { claimedPremiumLevels.Count: > 0 };

    private void OweWhatWasReached()
    {
        if (data.totalXP < 1) return;
        foreach (var (placement, rows) in TakeAll()) m_pastRounds.Owe(LiveOpsFeature.BattlePass, placement, rows);
    }

    /// <summary>
    /// Whoever has claimed nothing in a season may not know the pass yet, and is paid when a later one is on. If the clock comes back, the
    /// tutorial is still to come.
    /// </summary>
    private void OweForUnclaimedSeasons()
    {
        var (start, present) = (data.timer.startAt, data.ToJson());
        foreach (var season in LeftSeasons.Where(season => season.startAt < start))
        {
            var left = Read(season);
            if (left.HasClaims) continue;
            data.Load(left.ToJson());
            OweWhatWasReached();
            data.claimsUnasked = data.ClaimCount;
            season.saved = data.ToJson();
        }
        data.Load(present);
    }

    // A payment opens one season. The player keeps it until that season has passed, for the clock may have been wrong.

    /// <summary>Lets a payment that waits open this season.</summary>
    private void OpenWaitingPass()
    {
        if (data.premiumUnlocked || data.paidLate || EndCountdown <= 0) return;
        if (PaidPasses.Find(static pass => pass.season == 0) is not { } pass) return;
        DataManager.Instance.Transact(() =>
        {
            pass.season = data.timer.startAt;
            data.premiumUnlocked = data.claimedPremiumLevels.Count > 0; // it was open before, and has given its goods
            return data.premiumUnlocked ? [] : OpenPremiumTrack(pass.bonusLevel);
        });
    }

    /// <summary>
    /// Lets payments wait again that have opened a season by a wrong clock. A clock that is set while the game runs was wrong until then,
    /// and one that was turned between two starts may have been.
    /// </summary>
    /// <param name="wrong">The season that a wrong clock had shown until it was set while the game runs; null if none was set.</param>
    private void TakePassesOutOfWrongSeasons(int? wrong)
    {
        var (start, now) = (data.timer.startAt, Now);
        // A clock that loses its date shows 1970 each time, which says nothing about what came before.
        var before = LeftSeasons.Select(static season => (Season: season.startAt, At: Read(season).lastSeen))
            .Append((Season: start, At: data.lastSeen))
            .Where(shown => shown is { Season: > 0, At: > 0 } && shown.At <= now).DefaultIfEmpty().MaxBy(static shown => shown.At);
        data.awayBefore = before.At > 0 ? now - before.At : int.MaxValue;

        // The pass was taken along from this season by mistake, and comes back.
        var hadPass = !data.premiumUnlocked && !data.paidLate && data.claimedPremiumLevels.Count > 0;
        foreach (var pass in PaidPasses.Where(pass => pass.season > 0 && pass.season != start).ToArray())
        {
            if (LeftSeasons.FirstOrDefault(season => season.startAt == pass.season) is not { } season) continue;
            var left = Read(season);
            if (left.lastSeen - now is > 0 and < Constant.TIME_OF_A_DAY_IN_SECONDS) continue; // a flight back over midnight
            if (pass.season == wrong || (WasClockTurnedSince(pass.season) && IsThisSeasonRight(left)))
            {
                left.premiumUnlocked = false;
                season.saved = left.ToJson();
                pass.season = 0;
            }
            else if (pass.season < start) PaidPasses.Remove(pass);
        }

        // Time has simply passed if the clock goes on from the season of the payment.
        bool WasClockTurnedSince(int season) => before.Season != season;

        // Of two seasons, that one was right which followed more closely on what the clock had shown before.
        bool IsThisSeasonRight(BattlePassData other) => hadPass || (before.At > 0 && data.awayBefore <= other.awayBefore);
    }

    private void TakeOverLatePayment()
    {
        if (!data.premiumCarried) return;
        data.premiumCarried = false;
        data.paidLate = true;
        PaidPasses.Add(new() { bonusLevel = data.carriedBonusLevel });
    }
}
