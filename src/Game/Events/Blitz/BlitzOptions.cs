/*
 * Gives developers buttons that act on the live BlitzModel and report the outcome as text. Each
 * button goes through the model's own methods, so their conditions still apply.
 */
using System.ComponentModel;

namespace LiveOps;

/// <summary>The developers' options for the blitz.</summary>
[Category(Category)]
public sealed class BlitzOptions : LeagueOptions
{
    public const string Category = "Blitz";

    protected override ILeagueModel League => Model;
    private static BlitzModel Model => DataManager.Instance.BlitzModel;

    [DisplayName("Reset Blitz (full wipe)")]
    public void ResetAll() => RunAndDescribe(Model.ResetAll, "Full reset done.");

    [DisplayName("Win Normal Level (+score)")]
    public void WinNormal() => Win(isHard: false);

    [DisplayName("Win Hard Level (+score)")]
    public void WinHard() => Win(isHard: true);

    /// <summary>
    /// Calls the handler that LevelLostEvent also reaches; it changes nothing unless the round is
    /// in the Competing state.
    /// </summary>
    [DisplayName("Lose Level (reset streak)")]
    public void LoseLevel() => Run(Model.OnLevelLost, "Streak reset to x1.");

    [DisplayName("Set Pool 1 (hardest)")]
    public void SetPool1() => SetPool(1);

    [DisplayName("Set Pool 4 (easiest)")]
    public void SetPool4() => SetPool(4);

    [DisplayName("Claim All Milestones")]
    public void ClaimAllMilestones() => Say($"Claimed {Model.ClaimAllBlitzMilestones()} milestone(s).");

    [DisplayName("Print Top 10 Bots")]
    public void PrintTopBots() => Log.Info(Model.GetBlitzBotScoresString(10));

    private void Win(bool isHard)
    {
        Model.AddScore(isHard);
        // Read after the win is counted, so this is the multiplier of the next win: a first win
        // earns its points at x1 and then shows x5.
        Say($"Added score ({(isHard ? "hard" : "normal")}). Streak x{Model.GetBlitzMultiplier()}");
    }

    private void SetPool(int pool) => Run(() => Model.SetPool(pool), $"Pool set to {pool}.");
}
