/*
 * Offers developers commands that change the saved battle pass or print its state to the log.
 * Nearly all the work is done by the BattlePassModel; the methods here pick the arguments and log
 * the outcome. DebugOptions creates and drops the object through its toggle, and the attributes
 * give the commands their labels and group.
 */
using System.ComponentModel;

namespace LiveOps;

/// <summary>The developers' options for the battle pass.</summary>
[Category(Category)]
public sealed class BattlePassOptions
{
    /// <summary>
    /// A constant because attributes accept nothing else; DebugOptions groups its toggle under the
    /// same name.
    /// </summary>
    public const string Category = "Battle Pass";

    /// <summary>
    /// Looked up on each use, so an options object that stays open follows the current save data.
    /// </summary>
    private static BattlePassModel Model => SaveDataCollection.Instance.battlePass;

    [DisplayName("Add 10 XP")]
    public void AddBattlePassXP_10() => AddXP(10);

    [DisplayName("Add 50 XP")]
    public void AddBattlePassXP_50() => AddXP(50);

    [DisplayName("Set to Max Level")]
    public void SetBattlePassLevel_Max()
    {
        // Level and total XP are written as a pair, with the XP taken from the threshold of that
        // same level, so that both describe the same progress.
        Model.data.currentLevel = Model.MaxBPLevel;
        Model.data.totalXP = Model.GetXPThreshold(Model.MaxBPLevel);
        Log.Info($"Set Battle Pass to max level {Model.MaxBPLevel} with {Model.data.totalXP} total XP");
    }

    [DisplayName("Set to Level 25")]
    public void SetBattlePassLevel_25() => Model.SetBattlePassToLevel(25);

    [DisplayName("Set to Level 10")]
    public void SetBattlePassLevel_10() => Model.SetBattlePassToLevel(10);

    [DisplayName("Set to Level 1")]
    public void SetBattlePassLevel_1() => Model.SetBattlePassToLevel(1);

    [DisplayName("Reset Progress (Keep Premium)")]
    public void ResetBattlePassProgress()
    {
        Model.ResetProgress(keepPremium: true);
        Log.Info("Battle Pass progress reset (premium kept)");
    }

    [DisplayName("Reset Progress (Remove Premium)")]
    public void ResetBattlePassProgressFull()
    {
        Model.ResetProgress(keepPremium: false);
        Log.Info("Battle Pass fully reset (premium removed)");
    }

    [DisplayName("Clear All Reward Claims")]
    public void ClearBattlePassClaims()
    {
        Model.ClearClaims(clearPremium: true);
        Log.Info("All Battle Pass reward claims cleared");
    }

    /// <summary>
    /// Skips the conditions that CheckBattlePass sets, such as no claims yet and not the last day.
    /// Without a TutorialsManager nothing happens.
    /// </summary>
    [DisplayName("Trigger Tutorial")]
    public void TriggerTutorialBattlePass() => TutorialsManager.Instance?.TriggerTutorial(TutorialId.TutBattlePass, 0);

    [DisplayName("Print Battle Pass Status")]
    public void PrintBattlePassStatus()
    {
        // The level printed below comes from this call, while the rewards command reads
        // data.currentLevel. With 30 for into and 100 for span, the progress line reads 30/100 XP.
        var (into, span, level) = Model.GetProgress();
        Log.Info("=== BATTLE PASS STATUS ===");
        Log.Info($"Current Level: {level}");
        Log.Info($"Max Level: {Model.MaxBPLevel}");
        Log.Info($"Total XP: {Model.data.totalXP}");
        Log.Info($"Progress: {into}/{span} XP");
        Log.Info($"Is Max Level: {Model.IsMaxLevel()}");
        Log.Info($"Premium Unlocked: {Model.IsPremiumUnlocked}");
        // Counts claimed levels, not rewards: a level that gave three rewards counts once.
        Log.Info($"Free Levels Claimed: {Model.data.claimedFreeLevels.Count}");
        Log.Info($"Premium Levels Claimed: {Model.data.claimedPremiumLevels.Count}");
        Log.Info($"Event Active: {Model.IsEventActivated}");
        Log.Info($"Start Countdown: {Model.StartCountdown}s");
        Log.Info($"End Countdown: {Model.EndCountdown}s");
        Log.Info("========================");
    }

    [DisplayName("Print Claimed Levels")]
    public void PrintBattlePassClaimedLevels()
    {
        Log.Info("=== CLAIMED LEVELS ===");
        Log.Info("Free Track: " + string.Join(", ", Model.data.claimedFreeLevels));
        Log.Info("Premium Track: " + string.Join(", ", Model.data.claimedPremiumLevels));
        Log.Info("======================");
    }

    [DisplayName("Print Rewards for Current Level")]
    public void PrintBattlePassRewardsForCurrentLevel()
    {
        var level = Model.data.currentLevel;
        Log.Info($"=== REWARDS FOR LEVEL {level} ===");
        // The model may give null for a level; the empty array turns that into a "No rewards" line
        // instead of a failure on Length.
        PrintRewards("Free Track", Model.GetRewardsForLevel(level, premium: false) ?? []);
        PrintRewards("Premium Track", Model.GetRewardsForLevel(level, premium: true) ?? []);
        Log.Info("============================");
    }

    [DisplayName("Print All Battle Pass Levels")]
    public void PrintAllBattlePassLevels()
    {
        // The second argument of Range is a count, so starting at 1 it ends exactly at MaxBPLevel:
        // a maximum of 3 gives levels 1, 2 and 3. A level without a config row adds an empty
        // string and leaves no blank line.
        var lines = Enumerable.Range(1, Model.MaxBPLevel)
            .Select(static level => Model.GetLevelConfig(level) is { } row ? $"Level {level}: {row.point} XP required\n" : "");
        Log.Info("=== ALL BATTLE PASS LEVELS ===\n" + string.Concat(lines));
    }

    [DisplayName("End Battle Pass in 1 Minute")]
    public void EndBattlePassIn1Minute() => Model.EndBattlePassIn1Minute();

    [DisplayName("End Battle Pass Now")]
    public void EndBattlePassNow() => Model.EndBattlePassNow();

    private static void AddXP(int amount)
    {
        // The XP must be added before the message is built, since currentLevel is read there: a
        // rise from level 4 to 6 should log 2 gained and current level 6.
        var gained = Model.AddXP(amount);
        Log.Info($"Added {amount} XP to Battle Pass. Levels gained: {gained}. Current level: {Model.data.currentLevel}");
    }

    private static void PrintRewards(string track, RewardConfig[] rewards)
    {
        Log.Info(rewards.Length > 0 ? $"{track} Rewards:" : $"{track}: No rewards");
        foreach (var row in rewards) Log.Info($"  - Type: {row.type}, ID: {row.id}, Value: {row.value}");
    }
}
