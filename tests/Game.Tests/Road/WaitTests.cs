/*
 * Measures the game time between two moments of play and fails when it exceeds a bound. Both tests
 * first bring the game to a starting point, and AssertWait then runs it until a condition holds.
 * Only the upper bound is checked, so a shorter wait passes.
 */
using LiveOps.UI;
using Runtime.Gameplay;
using Runtime.UI;
using Stages;

namespace GameTests;

/// <summary>How long a player waits, in seconds of the game. Each wait is a chain of many delays, which must not grow unnoticed.</summary>
public sealed class WaitTests : RoadPlayer
{
    private void AssertWait(float longest, string what, Func<bool> hasEnded)
    {
        var start = Time.Now;
        App.RunUntil(hasEnded, what: what);
        Assert.True(Time.Now - start <= longest, $"The wait for {what} takes {Time.Now - start:0.00} s");
    }

    [Fact]
    public void AWinLeadsToTheNextBoardAndAFullBoxToTheNextOneWithoutDelay()
    {
        StartProgram();
        PlayToWin();
        // The tap is part of the condition and is tried only once the coins rest, so the wait ends
        // with the tap that succeeds.
        AssertWait(6.85f, "the claim button", () => AreCoinsAtRest() && TryTap("Claim"));
        AssertWait(2.3f, "the next board", static () => Director.CurrentPlayingLevel == 2 && Director.IsReadyForTap);

        var slots = Scenes.FindAll<BoxSlot>().ToList();
        App.RunUntil(() =>
        {
            ServeNext();
            return slots.Exists(IsFilled);
        });
        var slot = slots.Find(IsFilled)!;
        // The slot stays while its box is replaced, so the wait is for a resting box with room in
        // this same slot.
        AssertWait(2.2f, "the next box", () => slot.Box is { IsAnimating: false } && !IsFilled(slot));

        bool AreCoinsAtRest() => Sees("PanelWinReward") && App.Find("PanelWinReward/Window/Reward").Transform.LocalScale.X == 1;
        static bool IsFilled(BoxSlot slot) => slot.Box is { IsCompleted: true } or { AvailableSlotCount: 0 };
    }

    [Fact]
    public void HammerAndWandOfAFullStreakFollowEachOtherWithoutDelay()
    {
        App.Step();
        AtHome.ReachLevel(14);
        Data.PlayerData.winStreak = 3;
        Data.SaveNow();
        Restart();
        HomeUIRoot.PanelHome!.ShowPanelStartGame();
        Tap("Start");
        var hasWaved = false;
        AssertWait(6.9f, "the end of hammer and wand", () =>
        {
            // Remembers the wave, because a board that is ready before the wand has moved must not
            // end the wait.
            hasWaved |= MagicWandVFXPanel.IsWagging;
            return hasWaved && Director.IsReadyForTap;
        });
    }
}
