/*
 * Changes the player's coins, lives and boosters and answers whether enough of them are there.
 * PlayerModel carries out each change as a signed amount, together with two texts that say what
 * caused it. Coin and booster changes are then announced through TellLevel as a positive amount
 * with a direction flag, while life changes are not announced here. The deducting methods do not
 * compare the amount with the balance; that question belongs to IsEnoughCoins, HasEnoughLives and
 * IsEnoughBoosters.
 */
using LiveOps.UI;
using Runtime.UI;

namespace LiveOps.Data;

public sealed partial class DataManager
{
    public void AddCoins(int addedCoins, string groupPlacement, string placement)
    {
        // Zero and negative amounts end here, so a gain can't turn into a payment that is
        // announced as added.
        if (addedCoins < 1) return;
        PlayerModel.AddCurrency(IDs.Currency.c_Coin, addedCoins, pGroupPlacement: groupPlacement, pPlacement: placement);
        TellLevel(IDs.Currency.c_Coin, addedCoins, added: true);
    }

    public void DeductCoins(int deductedCoins, string groupPlacement, string placement)
    {
        if (deductedCoins < 1) return;
        // The model gets the direction as a sign, listeners get it as a flag: a price of 50 goes
        // to the model as -50 and to TellLevel as 50 with added false.
        PlayerModel.AddCurrency(IDs.Currency.c_Coin, -deductedCoins, pGroupPlacement: groupPlacement, pPlacement: placement);
        TellLevel(IDs.Currency.c_Coin, deductedCoins, added: false);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_pay);
    }

    /// <summary>True if the player can pay; otherwise shows a toast and opens the mini shop.</summary>
    public bool IsEnoughCoins(int requiredCoins)
    {
        // A balance equal to the price is enough. A refusal opens the shop, so ask this when the
        // player tries to pay, not merely to draw a button.
        if (PlayerData.coins >= requiredCoins) return true;
        MessagesManager.Instance.ShowToast(LocalizationCommon.Not_enough_Coins);
        PanelShop.Open();
        return false;
    }

    public void AddLives(int amount, string groupPlacement, string placement)
    {
        if (amount > 0) PlayerModel.AddCurrency(IDs.Currency.c_Live, amount, pGroupPlacement: groupPlacement, pPlacement: placement);
    }

    /// <summary>Takes nothing while lives are unlimited.</summary>
    public void DeductLife(int amount, string groupPlacement, string placement)
    {
        if (!HasInfLives) PlayerModel.AddCurrency(IDs.Currency.c_Live, -amount, pGroupPlacement: groupPlacement, pPlacement: placement);
    }

    /// <summary>Seconds of unlimited lives that are left.</summary>
    public long InfLiveTime => PlayerModel.GetInfDuration(IDs.InfDuration.inf_Live);
    public bool HasInfLives => InfLiveTime > 0;
    /// <summary>
    /// Unlimited time counts even with no life left: 0 lives and 30 seconds of it are enough to
    /// play.
    /// </summary>
    public bool HasEnoughLives => PlayerData.live >= 1 || HasInfLives;
    public bool HasFullLives => PlayerData.live >= PlayerData.MaxLive;

    public int GetBoosters(IDs.Booster booster) => PlayerModel.GetBooster(booster);
    public bool IsEnoughBoosters(IDs.Booster booster, int required) => GetBoosters(booster) >= required;

    /// <summary>
    /// Here placement comes before the group, while the coin and life methods take the group first.
    /// Both are strings, so the compiler does not notice a swap.
    /// </summary>
    public void AddBooster(IDs.Booster booster, int addedBoosters, string placement, string placementBoosterGroup)
    {
        if (addedBoosters < 1) return;
        PlayerModel.AddBooster(booster, addedBoosters, pPlacement: placement, pGroupPlacement: placementBoosterGroup);
        TellLevel(IDs.Currency.c_Booster, addedBoosters, added: true);
    }

    /// <summary>
    /// The amount is the new count, not a difference, and zero is passed on too.
    /// </summary>
    public void SetBooster(IDs.Booster booster, int amount, string placement)
    {
        PlayerModel.SetBooster(booster, amount, placement);
        TellLevel(IDs.Currency.c_Booster, amount, added: true);
    }

    public void DeductBoosters(IDs.Booster booster, int deductedBoosters, string placement, string placementBoosterGroup)
    {
        if (deductedBoosters < 1) return;
        PlayerModel.AddBooster(booster, -deductedBoosters, pPlacement: placement, pGroupPlacement: placementBoosterGroup);
        TellLevel(IDs.Currency.c_Booster, deductedBoosters, added: false);
    }

    /// <summary>
    /// With no subscriber the event is null and nothing happens.
    /// </summary>
    private static void TellLevel(IDs.Currency currency, int amount, bool added) =>
        GameDirector.EventDispatcher.CurrencyUpdated?.Invoke(currency, amount, added);
}
