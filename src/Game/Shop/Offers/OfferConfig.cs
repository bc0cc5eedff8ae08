using Newtonsoft.Json;

namespace LiveOps.Data;

/// <summary>When a special offer is on sale, and to whom. A limit of 0 is none.</summary>
public sealed class OfferConfig
{
    public IDs.Offer id;
    /// <summary>Offers of one group are not on sale together. The group "no_ads" is not offered to players who own no-ads.</summary>
    public string group = "";
    /// <summary>Offers that must have ended unbought, on an earlier day.</summary>
    public IDs.Offer[] afterNotBuy = [];
    public int[] shopItemIds = [];
    /// <summary>The player's levels from which it shows itself and stands in the shop, and for how many it stays.</summary>
    public int levelUnlockPopup, levelUnlockShopItem, levelDuration;
    public bool enabled;
    public FixedWindow condition1;
    public Calendar condition2 = new();
    /// <summary>Seconds from its end until it may come again.</summary>
    public int cooldown;
    /// <summary>Only a screen opens it.</summary>
    public bool manualActive;
    /// <summary>How often it comes, and how often it can be bought: in all, and each time it comes.</summary>
    public int activationLimit, buyLimit, sessionBuyLimit;

    /// <summary>The level from which the offer exists at all: the lower of the two unlock levels that are set.</summary>
    [JsonIgnore]
    public int LevelUnlock => levelUnlockPopup > 0 && levelUnlockShopItem > 0
        ? Math.Min(levelUnlockPopup, levelUnlockShopItem)
        : Math.Max(levelUnlockPopup, levelUnlockShopItem);

    /// <summary>Local times; it counts when both are given.</summary>
    public struct FixedWindow
    {
        public int startAt, endAt;

        [JsonIgnore] public readonly bool IsSet => startAt >= 1 && endAt >= 1;
    }

    /// <summary>Days that come again, and the seconds that the offer stays at most.</summary>
    public sealed class Calendar
    {
        /// <summary>In English, or "All". The offer may start on each of them, and stays until the last.</summary>
        public string[] daysOfWeek = [];
        /// <summary>1 is the 1st to the 7th. The offer stays until that week's end, and the days only say when it may start.</summary>
        public int[] weeksOfMonth = [];
        public int duration;

        /// <summary>The listed days; a name that is no day is left out.</summary>
        [JsonIgnore]
        public DayOfWeek[] DaysOfWeek => daysOfWeek is ["All" or "all" or "Every" or "every", ..]
            ? Enum.GetValues<DayOfWeek>()
            : [.. Enum.GetValues<DayOfWeek>().Where(day => daysOfWeek.Contains(day.ToString(), StringComparer.OrdinalIgnoreCase))];
    }
}
