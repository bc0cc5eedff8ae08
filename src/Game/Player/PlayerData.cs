using LiveOps.Config;

namespace LiveOps.Data;

/// <summary>What is saved of the player.</summary>
public sealed class PlayerData
{
    public int coins;
    public int level = 1;
    public bool noAds;
    public int reviveCount;
    public int currentStars;
    public IDs.UserSegment currentUserSegmentGroupIndex = IDs.UserSegment.us_Ads;
    public int noIAPLevels;
    public List<int> levelFinishTimes = [];
    public int levelRatingDeficit = -400;
    public DynamicDifficultyRatingConfig skillRating = new();
    public Dictionary<int, LevelPlayResultConfig> levelPlayResults = [];
    public int winStreak;

    /// <summary>Keeps the last ten times.</summary>
    public void AddLevelFinishTime(int pSeconds)
    {
        if (pSeconds < 1) return;
        levelFinishTimes.Add(pSeconds);
        if (levelFinishTimes.Count > 10) levelFinishTimes.RemoveAt(0);
    }
}
