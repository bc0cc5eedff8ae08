using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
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
            if (Data.CurrentLevel == unlockLevel) Unlock(button);
        }
    }

    private void Unlock(BoosterButton button)
    {
        var gift = Data.PlayerData.hasDoneBoosterTutorials.Contains(button.Type) || !Data.PlayerModel.IsUserSegmented
            ? 1
            : Data.UserSegmentConfig.booster_default;
        if (Data.GetBoosters(button.Type) < gift) Data.SetBooster(button.Type, gift, "_freeWhenUnlock");
        var popup = Show<PopupUnlockBooster>();
        popup.SetBoosterType(button.Type);
        popup.OnUnlockPanelClosed += _ => RunUnlockPopupUnlockBoosterAnimationAsync(popup, button).Forget(ToString());
    }

    /// <summary>The booster flies from its popup to its button, which opens.</summary>
    private async Task RunUnlockPopupUnlockBoosterAnimationAsync(PopupUnlockBooster popup, BoosterButton button)
    {
        var director = GameDirector.Instance;
        if (director.IsAlive()) director.HasAllowLevelInteraction = false;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
        Flights.Fly(_flyLayer, AssetsCollection.Instance.GetBoosterIcon(button.Type)!, popup.Prize, button.Rect, 1, size: 170);
        await Frames.UnscaledSeconds(Flights.FirstLanding, Owner.DestroyToken);
        button.SetLocked(false);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_reach_target);
        await Frames.Seconds(.5f, Owner.DestroyToken);
        if (director.IsAlive()) director.HasAllowLevelInteraction = true;
        button.StartBoosterTutorial();
    }

    /// <summary>Magnet and shuffle gather their strength over the board before they act.</summary>
    private void OnBoosterTriggered(IDs.Booster type)
    {
        if (type is IDs.Booster.b_Magnet or IDs.Booster.b_Shuffle) this.After(.5f, () => BoosterVFXPanel.Show(_flyLayer, type));
    }

    /// <summary>Shows a power-up in the middle of the board. Tells in how many seconds it acts.</summary>
    public float ShowAtWork(IDs.PowerUp type)
    {
        if (type == IDs.PowerUp.p_Hammer) HammerVFXPanel.Show(_flyLayer);
        else MagicWandVFXPanel.Show(_flyLayer);
        return type == IDs.PowerUp.p_Hammer ? HammerVFXPanel.Strike : MagicWandVFXPanel.Wave;
    }

    /// <summary>The player has none of these left.</summary>
    private static void BoosterButtonPressed(IDs.Booster type) => Show<PopupBooster>().SetBoosterType(type);
}
