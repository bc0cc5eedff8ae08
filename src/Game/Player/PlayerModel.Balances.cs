/*
 * Reads and changes the player's lives, coins, boosters, power-ups and seconds of unlimited use,
 * all held in the saved record. An Add method works out the new total and hands it to its Set
 * method, which writes it and requests a save before raising an event, so listeners already read
 * the new balance. Unlimited use raises one only for lives, and its Add method tracks nothing.
 */
namespace LiveOps.Data;

public sealed partial class PlayerModel
{
    public int GetCurrency(IDs.Currency currency) => currency switch
    {
        IDs.Currency.c_Live => data.live,
        IDs.Currency.c_Coin => data.coins,
        _ => 0,
    };

    public void AddCurrency(IDs.Currency currency, int pValue, string pGroupPlacement, string pPlacement)
    {
        if (pValue == 0) return;
        // Tracking gets the requested amount, before any limit: 3 lives added to 4 of 5 are
        // tracked as 3, though 1 arrives.
        Manager.TrackCurrencyChange(currency, pValue, pGroupPlacement, pPlacement);
        // Summing as long keeps a large gain from wrapping to a negative, which would end as 0
        // coins; 2,000,000,000 + 500,000,000 stops at 2,147,483,647.
        SetCurrency(currency, int.CreateSaturating((long)GetCurrency(currency) + pValue), pPlacement);
    }

    /// <summary>Balances never fall below 0, and lives never rise above their maximum.</summary>
    public void SetCurrency(IDs.Currency currency, int pValue, string pPlacement)
    {
        var before = GetCurrency(currency);
        if (currency == IDs.Currency.c_Coin) data.coins = Math.Max(0, pValue);
        if (currency == IDs.Currency.c_Live)
        {
            data.live = Math.Clamp(pValue, 0, data.MaxLive);
            // Full lives stop the countdown. Below the maximum a running one is kept, so losing
            // another life does not restart the wait.
            if (data.live >= data.MaxLive) data.liveRegenTime = 0;
            else if (data.liveRegenTime < 1) data.liveRegenTime = LiveCooldown;
        }
        Manager.SaveThisFrame();
        DispatchEvent(new CurrencyChangedEvent(currency, before, GetCurrency(currency), pPlacement));
    }

    /// <summary>The first of each kind is a gift.</summary>
    public int GetBooster(IDs.Booster pBooster) => data.boosters.Entry(pBooster, 1).v;

    public void AddBooster(IDs.Booster pBooster, int pValue, string pPlacement, string pGroupPlacement)
    {
        Manager.TrackBoosterChange(pBooster, pValue, pPlacement, pGroupPlacement);
        // Spending more than is owned ends at 0: 2 owned and -5 gives 0. SetBooster itself stores
        // whatever it is given.
        SetBooster(pBooster, Math.Max(0, data.boosters.Entry(pBooster, 0).v + pValue), pPlacement);
    }

    public void SetBooster(IDs.Booster pBooster, int pValue, string pPlacement)
    {
        var before = Put(data.boosters, pBooster, pValue);
        DispatchEvent(new BoosterChangedEvent(pBooster, before, pValue, pPlacement));
    }

    /// <summary>The first few of each kind are a gift.</summary>
    public int GetPowerUp(IDs.PowerUp pPowerUp) =>
        data.powerUps.Entry(pPowerUp, Math.Max(1, Manager.RemoteConfig.balancing_config.value.unlockPowerUpFreeAmount)).v;

    public void AddPowerUp(IDs.PowerUp pPowerUp, int pValue, string pPlacement, string pGroupPlacement)
    {
        Manager.TrackPowerUpChange(pPowerUp, pValue, pPlacement, pGroupPlacement);
        SetPowerUp(pPowerUp, Math.Max(0, data.powerUps.Entry(pPowerUp, 0).v + pValue), pPlacement);
    }

    public void SetPowerUp(IDs.PowerUp pPowerUp, int pValue, string pPlacement)
    {
        var before = Put(data.powerUps, pPowerUp, pValue);
        DispatchEvent(new PowerUpChangedEvent(pPowerUp, before, pValue, pPlacement));
    }

    /// <summary>Seconds of unlimited use that are left.</summary>
    public int GetInfDuration(IDs.InfDuration type) => data.infDurations.Entry(type)?.v ?? 0;

    /// <summary>
    /// New time extends what is left: 600 seconds plus 900 gives 1500.
    /// </summary>
    public void AddInfDuration(IDs.InfDuration type, int duration, string pPlacement) =>
        SetInfDuration(type, GetInfDuration(type) + duration, pPlacement);

    public void SetInfDuration(IDs.InfDuration type, int duration, string pPlacement)
    {
        Put(data.infDurations, type, duration);
        if (type == IDs.InfDuration.inf_Live) RaiseLivesChanged(pPlacement);
    }

    /// <summary>
    /// Reads the old count before overwriting it, because the events need both; a missing key
    /// starts at 0.
    /// </summary>
    private static int Put<TKey>(List<SerializableKeyValue<TKey, int>> counts, TKey key, int value)
    {
        var entry = counts.Entry(key, 0);
        var before = entry.v;
        entry.v = value;
        Manager.SaveThisFrame();
        return before;
    }

    /// <summary>Raises the lives event without a change of the number, for example when unlimited lives begin.</summary>
    private void RaiseLivesChanged(string placement) =>
        DispatchEvent(new CurrencyChangedEvent(IDs.Currency.c_Live, data.live, data.live, placement));
}
