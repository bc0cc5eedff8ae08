using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Runtime.Gameplay.Manager;
using Runtime.Manager;
using Runtime.UI;

namespace Stages;

/// <summary>
/// What a season's player spends coins, time and money on. Coins go into levels that are half won or have been lost before,
/// never into something that is not needed; the price of a continue is kept back.
/// <para>
/// The payer is a customer, not a collector: money buys the pass, offers that promise much more than the shop, and coins only when
/// they run out in front of help. Whoever has paid to see no advertisements watches no video for what the purse can pay, and once
/// well off only for the shop's gift.
/// </para>
/// </summary>
/// <param name="pays">True for a player who watches videos and buys for money.</param>
/// <param name="chance">Decides at which levels the player is in the mood for videos.</param>
internal sealed class Spender(bool pays, RandomSource chance)
{
    private const float VideoMoods = .5f;
    /// <summary>The percent of a level from which even the last continue is spent on it.</summary>
    private const float NearlyWon = 90;
    /// <summary>The percentage on its sticker from which an offer is worth a thought.</summary>
    private const int GoodBonus = 50;
    /// <summary>Places in <see cref="s_tills"/>.</summary>
    private const int OfferTill = 0, CoinTill = 3;

    /// <summary>What makes somebody pay, and for how many days it then does not: a bargain, the pass, the sale, dear help.</summary>
    private static readonly (Predicate<Component> Sells, int Days)[] s_tills =
    [
        (static button => button.Is<PopupSpecialOfferBase>() && !IsRich && button.Bonus() >= GoodBonus, 10),
        (static button => button.Is<PopupBattlePassSale>() || button.Is<BattlePassOffer>(), 28),
        (static button => button.Is<PanelEndlessSale>() && !IsWellOff, 14),
        (static button => button.Is<PanelShop>() || button.PriceBeside() > Coins, 3),
    ];

    /// <summary>Nobody pays on the first days; the first purchases follow one another.</summary>
    private readonly int[] _nextPurchaseDays = [3, 4, 6, 3];
    private bool _isInVideoMood;
    private bool _hasContinued;

    public int Day { get; set; }
    /// <summary>How often the present level has been lost.</summary>
    public int Losses { get; private set; }

    /// <summary>True on a level that was announced as hard, or has been lost before.</summary>
    public bool ExpectsTrouble => Losses > 0 || DifficultyNames.IsHard(LevelManager.Instance.GetLevelDifficultType(Data.DataCurrentLevel));

    /// <summary>From here on, losing a level hurts enough to pay for it.</summary>
    public static bool IsLevelHalfWon => LevelProgress >= 50;

    /// <summary>With coins for five continues, a player stops counting the small things.</summary>
    public static bool IsWellOff => Coins >= 5 * Prices.revivePrice;

    /// <summary>With coins for ten, nothing is short, and no offer is good enough.</summary>
    public static bool IsRich => Coins >= 10 * Prices.revivePrice;

    /// <summary>Enough to use help as soon as it might be needed. Whoever pays is used to a fuller purse.</summary>
    public bool HasPlenty => pays ? IsRich : Coins >= 6 * Prices.revivePrice;

    /// <summary>Wins in a row bring hammers and wands along for nothing, until a loss.</summary>
    public static bool HasStreak => Data is { IsWinStreakActive: true, PlayerData.winStreak: > 0 };

    public bool WantsAnOffer => !IsRich && WantsToBuyAt(OfferTill);
    public static MonetConfig Prices => Data.RemoteConfig.coin_in_out_config.value;
    private static DataManager Data => DataManager.Instance;
    private static int Coins => Data.PlayerData.coins;
    private static float LevelProgress => GameDirector.Instance.GameDifficultyManager.LevelProgress;

    private bool WatchesVideos => _isInVideoMood && !IsWellOff;

    public void NoteLevelEnd(bool won)
    {
        Losses = won ? 0 : Losses + 1;
        _hasContinued = false;
        _isInVideoMood = pays && chance.Value < VideoMoods;
    }

    /// <summary>Whether a booster, a power-up or a box can be had for a video, or for coins that no continue needs.</summary>
    public bool CanGetHelp(int price) => WatchesVideos || Coins >= price + Prices.revivePrice;

    public bool CanRefillLives => WatchesVideos || Coins >= Prices.refillLivePrice;

    public bool Accepts(Component button)
    {
        if (button.IsForMoney()) return WantsToBuyAt(TillOf(button));
        var price = button.CoinPrice();
        if (price == null && !button.IsVideo()) return true;
        if (button.Is<PopupContinue>() && !WantsToContinue) return false;
        // A price that is too high leads to the shop.
        if (price != null) return price <= Coins || (!WatchesVideos && WantsToBuyAt(CoinTill));
        // The shop's gift tempts even those who are well off.
        var isTempted = button.Is<ShopItemAdBonus>() ? _isInVideoMood && !IsRich : WatchesVideos;
        return isTempted && !(button.PriceBeside() <= Coins);
    }

    public void NoteTap(Component button)
    {
        if (button.Is<PopupContinue>() && button.IsInviting() && !(button.CoinPrice() > Coins)) _hasContinued = true;
        if (button.IsForMoney() && TillOf(button) is >= 0 and var till) _nextPurchaseDays[till] = Day + s_tills[till].Days;
    }

    /// <summary>Once in a half won level. Who is well off also pays to keep a streak, and for what a first continue has saved.</summary>
    private bool WantsToContinue => IsWellOff ? IsLevelHalfWon || HasStreak : IsLevelHalfWon && !_hasContinued && MaySpendSavings;

    /// <summary>Whoever never pays keeps the price of one more continue back, for a level that is nearly won.</summary>
    private bool MaySpendSavings => pays || Coins >= 2 * Prices.revivePrice || LevelProgress >= NearlyWon;

    private bool WantsToBuyAt(int till) => pays && till >= 0 && Day >= _nextPurchaseDays[till];

    private static int TillOf(Component button) => Array.FindIndex(s_tills, till => till.Sells(button));
}
