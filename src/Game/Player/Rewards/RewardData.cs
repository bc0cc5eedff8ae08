using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the daily and online rewards and of the two chests.</summary>
public sealed class RewardData : JObjectData
{
    public DailyRewardData dailyRw;
    public OnlineReward onlineRw = new();
    /// <summary>The last won level at each claim.</summary>
    public List<int> levelChestsClaimed = [];
    /// <summary>The stars that each chest has cost.</summary>
    public List<int> starChestsClaimed = [];

    public override bool Load(string json)
    {
        var loaded = base.Load(json);
        if (onlineRw.countdowns.Length < OnlineReward.Clocks) Array.Resize(ref onlineRw.countdowns, OnlineReward.Clocks);
        return loaded;
    }

    /// <summary>A day of gifts for those who stay: one for free every hour, the others for videos.</summary>
    public sealed class OnlineReward
    {
        internal const int Clocks = 3;

        public int lastRwIdx;
        /// <summary>Seconds of play until the cycle ends, the free gift returns, and the next video may be watched.</summary>
        public int[] countdowns = new int[Clocks];

        public int Countdown { get => countdowns[0]; set => countdowns[0] = value; }
        public int CountdownFree { get => countdowns[1]; set => countdowns[1] = value; }
        public int CountdownAd { get => countdowns[2]; set => countdowns[2] = value; }

        /// <summary>One second of play. True when something has run out.</summary>
        public bool CountSecond()
        {
            var ended = false;
            for (var i = 0; i < countdowns.Length; i++)
                if (countdowns[i] > 0) ended |= --countdowns[i] == 0;
                else countdowns[i] = 0;
            if (Countdown < 1)
            {
                Countdown = Constants.ONLINE_RW_COUNTDOWN;
                CountdownFree = 0;
                CountdownAd = 0;
                lastRwIdx = 0;
            }
            return ended;
        }
    }
}

/// <summary>How far the daily rewards have come.</summary>
public struct DailyRewardData
{
    /// <summary>The player's day of the last claim; 0 is never.</summary>
    public int dayClaimed;
    /// <summary>Rewards claimed so far.</summary>
    public int days;
    /// <summary>Of the last claimed reward.</summary>
    public int group;
    /// <summary>The local date of the last claim, as a <see cref="DateOnly.DayNumber"/>; 0 is unknown.</summary>
    public int dateClaimed;
    /// <summary>The dates of some earlier claims; null or empty before the second one.</summary>
    public int[]? earlierDates;
}
