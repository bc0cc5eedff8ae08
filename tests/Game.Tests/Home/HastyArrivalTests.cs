using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Stages;
using Vantle;

namespace GameTests;

/// <summary>
/// Much comes by itself when a player returns from a win: flights, chests, gifts and popups. Whatever is pressed in whichever frame, they
/// take turns, and home comes to rest. Faults of this kind live in single frames, beside those in which something begins or ends, so the
/// test looks there; with EVERY_FRAME set in the environment it looks everywhere.
/// </summary>
public sealed class HastyArrivalTests : HomeSession
{
    private const int Never = -1, LongestArrival = 40 * 60, Patience = 40, OfferFrame = 54;

    private static readonly DateTime s_monday = new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc);
    private static readonly Vector2 s_nothing = new(540, 700);
    private static readonly int[] s_besides = [-8, -4, -1, 0, 1, 2];

    private readonly List<int> _turns = [];

    private static bool IsDoublingShown => Home.TweenFXManager.m_popupTweenReward.Owner.ActiveSelf;

    private static string Popups => string.Join(" on ", Panels.Panels.Where(static panel => panel.Displayed)
        .Select(static panel => panel.GetType().Name).Concat(IsDoublingShown ? ["PopupTweenReward"] : []));

    [Theory]
    [InlineData(15, 0), InlineData(48, 0), InlineData(48, 4)] // on Fridays the blitz takes the place of the deliveries
    public void APressInAnyFrameOfAnArrivalLeavesHomeInOrder(int level, int day)
    {
        Assert.Null(FindFault(level, day, Never, ""));
        int[] turns = [.. _turns];
        var frames = Environment.GetEnvironmentVariable("EVERY_FRAME") != null
            ? Enumerable.Range(1, turns[^1])
            : turns.SelectMany(static turn => s_besides.Select(beside => turn + beside)).Distinct();
        var faults =
            from frame in frames
            from target in new[] { "", "Play", "BattlePassButton/Face" }
            let fault = FindFault(level, day, frame, target)
            where fault != null
            select $"{target} pressed in frame {frame}: {fault}";
        Assert.Empty(faults.ToArray());
    }

    /// <summary>Presses once, and apart from that only closes what has been open for a while.</summary>
    private string? FindFault(int level, int day, int pressFrame, string target)
    {
        ComeBackFromAWin(level, day);
        var hasTakenGift = false;
        var (popups, isFlying, sinceChange, atRest) = ("", false, 0, 0);
        for (var frame = 0; frame < LongestArrival && atRest < Patience; frame++)
        {
            if (frame == OfferFrame) OfferStages.PutOnSale(IDs.Offer.offer_Booster);
            if (frame == pressFrame)
            {
                if (target == "") App.Tap(s_nothing);
                else if (!TryTap(target)) return null;
            }
            else if (popups != "" && sinceChange >= 2 * Patience)
            {
                if (IsDoublingShown) TryTap("PopupTweenReward/Skip");
                else App.PressKey(Key.Escape);
                sinceChange = Patience;
            }
            else App.Step();

            sinceChange++;
            if ((popups, isFlying) != (Popups, Home.TweenFXManager.Processing))
            {
                if (popups != Popups) sinceChange = 0;
                (popups, isFlying) = (Popups, Home.TweenFXManager.Processing);
                if (pressFrame == Never) _turns.Add(frame);
                if (popups.Contains(" on ")) return popups;
            }
            atRest = frame > pressFrame && Home.IsReady && popups == "" && !isFlying ? atRest + 1 : 0;
            if (atRest < Patience || hasTakenGift) continue;
            App.Tap(s_nothing); // for the gift that waits for a press
            hasTakenGift = true;
            atRest = 0;
        }
        if (atRest < Patience) return "home never comes to rest";
        if (!TryTap("Header/Settings")) return "home takes no taps";
        App.Run(.5f);
        return Popups == nameof(PopupSetting) ? null : "the settings do not open";
    }

    /// <summary>A new player each time, with a full star chest, a full collection, a prize, a daily gift and an event to join.</summary>
    private void ComeBackFromAWin(int level, int day)
    {
        KillAndRestart((s_monday.AddDays(day) - Time.UtcNow).TotalSeconds, static () =>
        {
            foreach (var file in Directory.GetFiles(Files.DataFolder, "*", SearchOption.AllDirectories)) File.Delete(file);
        });
        App.Step();
        AtHome.Open(level, static data =>
        {
            OfferStages.KeepQuiet(data);
            Preferences.Set(nameof(PopupSpecialOfferBase.LastestTimeShowed) + IDs.Offer.offer_Booster, 0);
            Contests.GoOnline();
            data.DataCollection.battlePass.data.claimedFreeLevels.Add(1); // its lesson is over
        });
        App.RunUntil(static () => Home.PageMain.initialized);
        App.Run(.2f);
        ComeBackAfter(() =>
        {
            Data.PlayerModel.SetLevel(level + 1);
            Data.AddStars(1000);
            Data.AddCoins(40, "", "");
            Data.AddCollectionPoints(12);
            Data.RewardModel.data.dailyRw = new() { dayClaimed = 1, dateClaimed = 1 };
            Data.DataCollection.pastRounds.Owe(LiveOpsFeature.Race, "", RewardConfig.Coins(90));
            EventDispatcher.Raise(new LevelWonEvent("Normal"));
        });
    }
}
