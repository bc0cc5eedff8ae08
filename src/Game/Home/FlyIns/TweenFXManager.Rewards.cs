namespace LiveOps.UI;

// Each of these gives its flight, or none when the counter has nothing to catch up on. Without a source it comes from the
// middle of the screen.
public sealed partial class TweenFXManager
{
    public CoinTweenModule CoinModule { get; }
    public LiveTweenModule LiveModule { get; }
    public InventoryTweenModule InventoryModule { get; }

    /// <summary>The counter that is in sight, if any.</summary>
    public CurrencyView? GetCurrencyView(IDs.Currency currency) => currency switch
    {
        IDs.Currency.c_Coin => CoinModule.CoinView,
        IDs.Currency.c_Live => LiveModule.LiveView,
        _ => null,
    };

    public TweenItemEntity? TweenCoin(Transform? pMoveFrom = null, CurrencyView? pCoinView = null) =>
        CoinModule.TweenCoin(pMoveFrom, pCoinView);
    public TweenItemEntity? TweenFakeCoin(Transform? pMoveFrom, CurrencyView? pCoinView, int earnedValue) =>
        CoinModule.TweenFakeCoin(pMoveFrom, pCoinView, earnedValue);
    public TweenItemEntity? TweenLive(Transform? pMoveFrom = null, CloneableItem? cloneTarget = null) =>
        LiveModule.TweenLive(pMoveFrom, cloneTarget);

    public TweenItemEntity? TweenInfLive(Transform? pMoveFrom, CloneableItem? cloneTarget, int rwId, int rwValue) =>
        LiveModule.TweenInfLive(pMoveFrom, cloneTarget, rwId, rwValue);

    public TweenItemEntity? TweenBooster(IDs.Booster booster, Transform? pMoveFrom = null, CloneableItem? cloneTarget = null) =>
        InventoryModule.TweenBooster(booster, pMoveFrom, cloneTarget);

    public TweenItemEntity? TweenPowerUp(IDs.PowerUp powerUp, Transform? pMoveFrom = null, CloneableItem? cloneTarget = null) =>
        InventoryModule.TweenPowerUp(powerUp, pMoveFrom, cloneTarget);

    /// <summary>
    /// Flies rewards that were granted already, all together and in front of a dark screen. One that has no counter to fly to, such as
    /// an avatar, does not fly.
    /// </summary>
    /// <param name="rewards">As they were granted.</param>
    /// <param name="fromTargets">Where each was shown; too few are used in turn.</param>
    public void TweenRewards(RewardConfig?[] rewards, params Transform[] fromTargets)
    {
        m_spawningRewards = true;
        var counted = 0;
        TweenItemEntity? last = null;
        for (var i = 0; i < rewards.Length; i++)
        {
            if (rewards[i] is not { } reward || !HasCounter(reward.type)) continue;
            counted++;
            var from = fromTargets.Length > 0 ? fromTargets[i % fromTargets.Length] : null;
            var clone = i < fromTargets.Length ? from!.Owner.GetInChildren<CloneableItem>(includeInactive: true) : null;
            last = (reward.type, reward.id) switch
            {
                (IDs.RwType.r_Currency, IDs.c_Coin) => TweenCoin(from),
                (IDs.RwType.r_Currency, IDs.c_Live) or (IDs.RwType.r_MaxLive, _) => TweenLive(from, clone),
                (IDs.RwType.r_Booster, var id) => TweenBooster((IDs.Booster)id, from, clone),
                (IDs.RwType.r_PowerUp, var id) => TweenPowerUp((IDs.PowerUp)id, from, clone),
                (IDs.RwType.r_InfDuration, var id) => TweenInfLive(from, clone, id, (int)reward.value),
                _ => last,
            };
        }
        if (last != null) FadeInAndOutDimmerOverlay(.5f + .1f * counted); // the last counter decides for all
    }

    private static bool HasCounter(IDs.RwType type) =>
        type is not (IDs.RwType.r_NoAds or IDs.RwType.r_RandomBooster or IDs.RwType.r_Avatar or IDs.RwType.r_AvatarFrame);
}
