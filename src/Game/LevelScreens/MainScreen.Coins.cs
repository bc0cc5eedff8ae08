using LiveOps;
using LiveOps.Config;
using LiveOps.UI;
using Runtime.Definition;

namespace Runtime.UI;

/// <summary>The coin counter. It lies above popups that deal in coins, and counts won coins when they land in it.</summary>
public sealed partial class MainScreen
{
    private const int FlyingCoins = 10;
    private TweenItem? _coinFlight;
    private int _shownCoins;
    private bool _coinsFly;

    private void OnResourceUpdated(IDs.Currency type, int amount, bool isAdd)
    {
        if (type == IDs.Currency.c_Coin) UpdateCurrencyText();
    }

    private void OnRewardsClaimedEvent(ClaimRewardsEvent e)
    {
        UpdateCurrencyText();
        if (Array.Exists(e.rewards, static r => r.type == IDs.RwType.r_NoAds)) RefreshBannerVisibility();
    }

    /// <summary>In a level nothing flies: the coin counter counts up.</summary>
    public void TweenRewards(RewardConfig[] rewards, params Transform[] from) => UpdateCurrencyText();

    private void ShowCoinsAtOnce()
    {
        _shownCoins = Data.PlayerData.coins;
        _coins.label.Text = LocalizationsManager.Grouped(_shownCoins);
    }

    private void UpdateCurrencyText()
    {
        var coins = Data.PlayerData.coins;
        if (_coinsFly || coins == _shownCoins) return;
        _coins.label.CountTo(_shownCoins, coins, LocalizationsManager.Grouped);
        _shownCoins = coins;
    }

    /// <summary>Lifts the counter above the popup that asks for coins, or puts it back.</summary>
    public void ToggleCoinView(bool enable)
    {
        _coinCanvas.OverrideSorting = enable;
        if (enable) UpdateCurrencyText();
    }

    /// <summary>
    /// Grants a level's coins as soon as it is won, so that a crash during the win sequence loses nothing. The counter waits until they
    /// fly.
    /// </summary>
    private void BookWin()
    {
        _coinsFly = true;
        Data.AddCoins(Data.RemoteConfig.coin_in_out_config.value.baseLevelRewardCoin, Constant.PLACEMENT_GROUP_GIFT,
            Constant.PLACEMENT_WIN_LEVEL);
    }

    /// <summary>Coins fly from a popup into their counter. Ends when the first lands: the rest follow while the scene is left.</summary>
    public async Task FlyCoins(UiRect from)
    {
        _coinsFly = true;
        ToggleCoinView(true);
        _coinFlight ??= _flyLayer.Add(TweenItem.Build(CoinTweenModule.Swarm with { moveDelay = 0, moveSpeed = 3000 }));
        _coinFlight.Play(new(from, _coins.image.Rect)
        {
            count = FlyingCoins,
            sizeIcon = _coins.image.Rect.Size,
            onFinished = _ => OnCoinLanded(),
        });
        await Frames.Until(() => !_coinsFly, Owner.DestroyToken);
    }

    private void OnCoinLanded()
    {
        if (_coinsFly) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_coin);
        _coinsFly = false;
        UpdateCurrencyText();
        var icon = _coins.image.Transform;
        Tween.KillAll(icon.Owner);
        icon.Pulse(.3f, .2f).SetUnscaled();
    }
}
