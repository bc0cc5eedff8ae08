namespace LiveOps.Data;

// XP, levels, and the bonus bank beyond the last one.
public sealed partial class BattlePassModel
{
    public const int BankCapacity = MAX_BONUS_MILESTONES * BONUS_COIN_PER_MILESTONE;
    private const int BONUS_MILESTONE_POINT = 5;
    private const int BONUS_COIN_PER_MILESTONE = 50;
    private const int MAX_BONUS_MILESTONES = 20;
    private const int MostBonusXP = MAX_BONUS_MILESTONES * BONUS_MILESTONE_POINT;

    public int MaxBPLevel => BPConfig.levels.Length;

    public bool IsMaxLevel() => data.currentLevel >= MaxBPLevel;

    /// <summary>The total XP that opens a level.</summary>
    public int GetXPThreshold(int level)
    {
        if (level < 2) return 0;
        var sum = 0;
        foreach (var row in BPConfig.levels)
        {
            if (row.level > level) break;
            sum += row.point;
        }
        return Math.Max(sum, 0);
    }

    public int GetXPCap() => int.CreateSaturating(BPConfig.levels.Sum(static row => (long)row.point));

    public int ComputeLevelFromXP(int xp) => BPConfig.levels.TakeWhile(row => GetXPThreshold(row.level) <= xp).LastOrDefault()?.level ?? 1;

    /// <summary>Null when the ladder has no such level.</summary>
    public BattlePassLevelConfig? GetLevelConfig(int level) =>
        Array.Find(BPConfig.levels, row => row.level == level) ?? BPConfig.levels.ElementAtOrDefault(level - 1);

    /// <summary>Both amounts are 0 at the last level.</summary>
    public (int xpIntoLevel, int levelSpan, int currentLevel) GetProgress()
    {
        var level = ClampLevel(data.currentLevel);
        var start = GetXPThreshold(level);
        var span = level < MaxBPLevel ? Math.Max(0, GetXPThreshold(level + 1) - start) : 0;
        return (Math.Clamp(data.totalXP - start, 0, span), span, data.currentLevel);
    }

    /// <summary>What a bar shows of one level at this total XP. The span is at least 1, and 1 at the last level.</summary>
    public (int Filled, int Span) GetBar(int level, int totalXP)
    {
        var start = GetXPThreshold(level);
        var span = level >= MaxBPLevel ? 1 : Math.Max(1, GetXPThreshold(level + 1) - start);
        return (Math.Clamp(totalXP - start, 0, span), span);
    }

    /// <summary>Returns the number of levels gained. XP counts whenever the pass is unlocked, also after the season's end.</summary>
    public int AddXP(int amount)
    {
        if (amount <= 0 || MaxBPLevel == 0 || !IsUnlocked) return 0;
        var before = data.currentLevel >= 1 ? data.currentLevel : Math.Max(1, ComputeLevelFromXP(data.totalXP));
        SetXP(Math.Max(data.totalXP, (int)Math.Min((long)data.totalXP + amount, GetXPCap() + MostBonusXP)));
        DataManager.Instance.Save(now: false);
        var gained = Math.Max(data.currentLevel - before, 0);
        if (gained > 0 || data.totalXP > GetXPCap()) NotifyUpdated();
        return gained;
    }

    /// <summary>
    /// Fits the level to the ladder, which remote values may have changed. The XP stays, for a longer ladder may be on its way. A record
    /// with a level alone gets its XP.
    /// </summary>
    private void EnsureValidState()
    {
        data.currentLevel = Math.Max(data.currentLevel, 1);
        if (MaxBPLevel == 0) return;
        SetXP(data.totalXP > 0 ? data.totalXP : GetXPThreshold(data.currentLevel));
    }

    private void SetXP(int xp)
    {
        data.totalXP = Math.Max(xp, 0);
        data.currentLevel = ClampLevel(ComputeLevelFromXP(data.totalXP));
        var milestones = Math.Clamp((data.totalXP - GetXPCap()) / BONUS_MILESTONE_POINT, 0, MAX_BONUS_MILESTONES);
        data.bonusBankValue = milestones * BONUS_COIN_PER_MILESTONE;
    }

    private int ClampLevel(int level) => Math.Clamp(level, 1, Math.Max(1, MaxBPLevel));
}
