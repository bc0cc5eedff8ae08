using LiveOps;
using Runtime.Gameplay.Manager;

namespace Runtime.UI;

/// <summary>Boosters open one after another as the player's level rises; each comes with a few pieces as a gift.</summary>
public sealed partial class MainScreen
{
    private void CheckBoosterUnlock()
    {
        foreach (var button in _boosterButtons)
        {
            var unlockLevel = Data.RemoteConfig.balancing_config.value.GetBoosterUnlockLevel(button.Type);
            button.SetLocked(Data.CurrentLevel <= unlockLevel);
        }
    }

    /// <summary>The player has none of these left.</summary>
    private void BoosterButtonPressed(IDs.Booster type) => LiveOps.UI.MessagesManager.Instance.ShowToast(LocalizationCommon.Get(LocalizationCommon.Coming_soon));
}
