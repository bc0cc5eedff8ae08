using LiveOps;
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
/// </summary>
/// <param name="pays">True for a player who watches videos and buys for money.</param>
/// <param name="chance">Decides at which levels the player is in the mood for videos.</param>
internal sealed class Spender(bool pays, RandomSource chance)
{
    private const float VideoMoods = .5f;

    /// <summary>The screens that sell for money, and the days between two purchases there.</summary>
    private static readonly (Predicate<Component> Sells, int Days)[] s_tills =
    [
        (static button => button.Is<PopupSpecialOfferBase>(), 10),
        (static button => button.Is<PopupBattlePassSale>(), 28),
        (static button => button.Is<PanelEndlessSale>(), 14),
        (static button => button.Is<PageShop>(), 28),
    ];

    /// <summary>Nobody pays on the first days; the first purchases follow one another.</summary>
    private readonly int[] _nextPurchaseDays = [3, 4, 6, 9];
    private bool _isInVideoMood;
    private bool _hasContinued;

    public int Day { get; set; }
    /// <summary>How often the present level has been lost.</summary>
    public int Losses { get; private set; }

    /// <summary>True on a level that was announced as hard, or has been lost before.</summary>
    public bool ExpectsTrouble => Losses > 0 || DifficultyNames.IsHard(LevelManager.Instance.GetLevelDifficultType(Data.DataCurrentLevel));

    /// <summary>From here on, losing a level hurts enough to pay for it.</summary>
    public static bool IsLevelHalfWon => GameDirector.Instance.GameDifficultyManager.LevelProgress >= 50;

    /// <summary>With coins for five continues, a player stops counting the small things.</summary>
    public static bool IsWellOff => Data.PlayerData.coins >= 5 * Prices.revivePrice;

    public bool WantsAnOffer => WantsToBuyAt(0);
    public static MonetConfig Prices => Data.RemoteConfig.coin_in_out_config.value;
    private static DataManager Data => DataManager.Instance;

    public void NoteLevelEnd(bool won)
    {
        Losses = won ? 0 : Losses + 1;
        _hasContinued = false;
        _isInVideoMood = pays && chance.Value < VideoMoods;
    }

    /// <summary>Whether a booster, a power-up or a box can be had for a video, or for coins that no continue needs.</summary>
    public bool CanGetHelp(int price) => _isInVideoMood || Data.PlayerData.coins >= price + Prices.revivePrice;

    public bool CanRefillLives => _isInVideoMood || Data.PlayerData.coins >= Prices.refillLivePrice;

    public bool Accepts(Component button)
    {
        if (button.IsForMoney()) return WantsToBuyAt(TillOf(button));
        var price = button.CoinPrice();
        if (price == null && !button.IsVideo()) return true;
        if (button.Is<PopupContinue>() && !WantsToContinue) return false;
        return price == null ? _isInVideoMood : price <= Data.PlayerData.coins;
    }

    public void NoteTap(Component button)
    {
        if (button.Is<PopupContinue>() && button.IsInviting()) _hasContinued = true;
        if (button.IsForMoney() && TillOf(button) is >= 0 and var till) _nextPurchaseDays[till] = Day + s_tills[till].Days;
    }

    private bool WantsToContinue => !_hasContinued && IsLevelHalfWon;

    private bool WantsToBuyAt(int till) => pays && till >= 0 && Day >= _nextPurchaseDays[till];

    private static int TillOf(Component button) => Array.FindIndex(s_tills, till => till.Sells(button));
}
