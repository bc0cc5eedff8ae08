using LiveOps;
using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>
/// Hammer and wand go along into a level that makes trouble. A player who has lost twice buys one. So does one who is well off, but
/// not while wins in a row bring both along for nothing.
/// </summary>
internal static class PowerUpChoice
{
    private const int LossesBeforeBuying = 2;

    /// <summary>The next power-up to tap on the open popup; null when the choice is made.</summary>
    public static Component? Next(ScreenTapper tapper, Spender spender)
    {
        if (!spender.ExpectsTrouble) return null;
        var buttons = ButtonLooks.Reachable().FindAll(static button => button.Is<PowerUpButton>());
        var unselected = buttons.FindAll(static button => button.Shows("btn-blue"));
        if (unselected.Find(button => Owned(button) > 0 && tapper.TapsOn(button) < 2) is { } owned) return owned;
        var hasChosen = unselected.Count < buttons.Count || buttons.Exists(button => tapper.TapsOn(button) > 0);
        var wouldBuy = spender.Losses >= LossesBeforeBuying || (Spender.IsWellOff && !Spender.HasStreak);
        if (hasChosen || !wouldBuy) return null;
        return unselected.ElementAtOrDefault(spender.Losses % 2) is { } wish && spender.CanGetHelp(Price(wish)) ? wish : null;
    }

    private static int Owned(Component button) => DataManager.Instance.PlayerModel.GetPowerUp(Enum.Parse<IDs.PowerUp>(button.Name));
    private static int Price(Component button) => Spender.Prices.GetPowerUpPrice(Enum.Parse<IDs.PowerUp>(button.Name));
}
