namespace LiveOps.UI;

/// <summary>Flies coins into their counter.</summary>
public sealed class CoinTweenModule(TweenFXManager manager, CurrencyView m_coinView)
    : CounterTweenModule(manager, IDs.Currency.c_Coin, SfxIDs.Sfx.sfx_coin, Swarm)
{
    private const int MostCoins = 10;

    private static readonly TweenItemSettings Swarm = new()
    {
        randomPosRadius = 130,
        startYOffset = 40,
        scaleUpDuration = .12f,
        fadeInDuration = .12f,
        moveDelay = 0,
        moveSpeed = 2200,
        emitDelay = .03f,
        posXOverMoveTime = Curve.Smooth((0, 0), (.25f, -.05f), (1, 1)),
        posYOverMoveTime = Curve.EaseInOut,
        scaleXOverMoveTime = Curve.Smooth((0, 1), (.4f, 1.25f), (1, .9f)),
        scaleYOverMoveTime = Curve.Smooth((0, 1), (.4f, 1.35f), (1, .9f)),
    };

    /// <summary>A popup's own counter, which takes the coins while the header's is out of sight.</summary>
    public CurrencyView? tempCoinView { get; set; }
    public CurrencyView? CoinView => Shown(m_coinView, tempCoinView);

    public TweenItemEntity? TweenCoin(Transform? pMoveFrom, CurrencyView? pCoinView = null) =>
        CatchUp(pCoinView ?? CoinView ?? m_coinView, pMoveFrom, MostCoins);

    /// <summary>Flies coins that the counter already shows: it first steps back by their amount.</summary>
    public TweenItemEntity? TweenFakeCoin(Transform? pMoveFrom, CurrencyView? pCoinView, int earnedValue)
    {
        if ((pCoinView ?? CoinView) is not { } counter) return null;
        counter.RefreshNow();
        counter.SetValue(Math.Max(0, counter.CurrentValue - earnedValue));
        return TweenCoin(pMoveFrom, counter);
    }
}
