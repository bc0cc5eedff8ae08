using LiveOps.UI;

namespace Runtime.UI;

/// <summary>The coin counter. It lies above popups that deal in coins.</summary>
public sealed partial class MainScreen
{
    private int _shownCoins;

    /// <summary>The coins of a win are the player's at once. The counter leaves them out until the next level begins.</summary>
    private static bool AwaitsCoins => GameDirector.Current is { Phase: LevelPhase.Won };

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.currency == IDs.Currency.c_Coin) UpdateCurrencyText();
    }

    private void OnRewardsClaimedEvent(ClaimRewardsEvent e)
    {
        if (Array.Exists(e.rewards, static r => r.type == IDs.RwType.r_NoAds)) RefreshBannerVisibility();
    }

    /// <summary>In a level nothing flies: the coin counter has counted up by itself.</summary>
    public void TweenRewards(RewardConfig[] rewards, params Transform[] from) { }

    private void ShowCoinsAtOnce()
    {
        _shownCoins = Data.PlayerData.coins;
        _coins.label.Text = $"{_shownCoins}";
    }

    private void UpdateCurrencyText()
    {
        var coins = Data.PlayerData.coins;
        if (AwaitsCoins || coins == _shownCoins) return;
        _coins.label.CountTo(_shownCoins, coins);
        _shownCoins = coins;
    }

    /// <summary>Lifts the counter above the popup that asks for coins, or puts it back.</summary>
    public void ToggleCoinView(bool enable)
    {
        _coinCanvas.OverrideSorting = enable;
        if (enable) UpdateCurrencyText();
    }
}
