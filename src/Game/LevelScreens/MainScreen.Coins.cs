using LiveOps.UI;

namespace Runtime.UI;

/// <summary>The coin counter. It lies above popups that deal in coins, and counts won coins when they land in it.</summary>
public sealed partial class MainScreen
{
    private const int FlyingCoins = 10;
    private TweenItem? _coinFlight;
    private int _shownCoins;
    private bool _haveCoinsLanded;

    /// <summary>The coins of a win are the player's at once. The counter leaves them out until they have flown into it.</summary>
    private bool AwaitsCoins => !_haveCoinsLanded && GameDirector.Current is { Phase: LevelPhase.Won };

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
        _coins.label.Text = LocalizationsManager.Grouped(_shownCoins);
    }

    private void UpdateCurrencyText()
    {
        var coins = Data.PlayerData.coins;
        if (AwaitsCoins || coins == _shownCoins) return;
        _coins.label.CountTo(_shownCoins, coins, LocalizationsManager.Grouped);
        _shownCoins = coins;
    }

    /// <summary>Lifts the counter above the popup that asks for coins, or puts it back.</summary>
    public void ToggleCoinView(bool enable)
    {
        _coinCanvas.OverrideSorting = enable;
        if (enable) UpdateCurrencyText();
    }

    /// <summary>Coins fly from a popup into their counter, and each brings its share. Ends when the last has landed.</summary>
    public async Task FlyCoins(UiRect from)
    {
        _haveCoinsLanded = false;
        ToggleCoinView(true);
        _coinFlight ??= _flyLayer.Add(TweenItem.Build(CoinTweenModule.Swarm with { moveDelay = 0, moveSpeed = 3000, emitDelay = .025f }));
        var before = _shownCoins;
        _coinFlight.Play(new(from, _coins.image.Rect)
        {
            count = FlyingCoins,
            sizeIcon = _coins.image.Rect.Size,
            onFinished = i => OnCoinLanded(before, (i + 1f) / FlyingCoins),
        });
        await Frames.Until(() => _haveCoinsLanded, Owner.DestroyToken);
    }

    private void OnCoinLanded(int before, float share)
    {
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_coin);
        _haveCoinsLanded = share >= 1;
        _shownCoins = (int)float.Lerp(before, Data.PlayerData.coins, share);
        _coins.label.Text = LocalizationsManager.Grouped(_shownCoins);
        var icon = _coins.image.Transform;
        Tween.KillAll(icon.Owner);
        icon.Pulse(.3f, .2f).SetUnscaled();
    }
}
