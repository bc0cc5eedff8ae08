/*
 * Lets developers push the endless sale into a chosen state without waiting or buying. Each action
 * goes straight to the model held by DataManager, and most pass through Run, which performs the
 * operation and then logs the outcome with the model's status.
 */
using System.ComponentModel;

namespace LiveOps;

/// <summary>The developers' options for the endless sale.</summary>
[Category(Category)]
public sealed class EndlessSaleOptions
{
    public const string Category = "Endless Sale";

    /// <summary>
    /// Looked up again at each use, so no model is held on to here.
    /// </summary>
    private static EndlessSaleModel Model => DataManager.Instance.EndlessSaleModel;

    [DisplayName("Test Mode (force enable)")]
    public bool TestMode
    {
        get => Model.ToggleTestMode;
        set => Model.ToggleTestMode = value;
    }

    [DisplayName("Force Open Week")]
    public void ForceStartWeek() => Run(Model.ForceStartWeek, "Week window forced open.");

    /// <summary>
    /// Wrapped in a lambda because CheatEndWeek takes the remaining seconds, while Run accepts only
    /// an Action without parameters.
    /// </summary>
    [DisplayName("End Week Now (weekly reset)")]
    public void EndWeekNow() => Run(static () => Model.CheatEndWeek(0), "Week rolled over.");

    [DisplayName("End Week in 60s")]
    public void EndWeekIn60s()
    {
        // The week is still open after this call, so only a notice is logged, without the status
        // that Run prints.
        Model.CheatEndWeek(60);
        Log.Info("[EndlessSale] Week will end in 60 seconds.");
    }

    [DisplayName("Reset Endless Sale (full wipe)")]
    public void ResetAll() => Run(Model.ResetAll, "Full reset done.");

    [DisplayName("Consume Current Step (free)")]
    public void ConsumeCurrentStep() => Run(Model.CheatConsumeCurrentStep, "Consumed current step.");

    [DisplayName("Skip To Next Paid Step")]
    public void SkipToNextPaidStep() => Run(Model.CheatSkipToNextPaidStep, "Skipped to next paid gate.");

    [DisplayName("Reset Progress (step 1, keep week)")]
    public void ResetLadder() => Run(Model.CheatResetLadder, "Progress reset to step 1.");

    [DisplayName("Print Status")]
    public void PrintStatus() => Log.Info(Model.GetStatusString());

    private static void Run(Action operation, string outcome)
    {
        // Must come before the log: the status then describes the new state, and an operation that
        // throws reports no success.
        operation();
        Log.Info($"[EndlessSale] {outcome}\n{Model.GetStatusString()}");
    }
}
