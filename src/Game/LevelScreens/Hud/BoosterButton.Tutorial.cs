using Analytics;
using LiveOps;
using LiveOps.Data;
using Runtime.Gameplay.Manager;
using Runtime.Manager;

namespace Runtime.UI;

// The first use of a booster: all but its button gets dark until the next press, which may already use it.
public sealed partial class BoosterButton
{
    /// <summary>So much food waits in the tray when the cart is explained.</summary>
    private const int FoodForCartTutorial = 4;

    private (string TextKey, string Name) Tutorial => _boosterType switch
    {
        IDs.Booster.b_Tray => (nameof(LocalizationCommon.Tutorial_Plate), "Plate"),
        IDs.Booster.b_Magnet => (nameof(LocalizationCommon.Tutorial_Shovel), "Shovel"),
        IDs.Booster.b_ShoppingCart => (nameof(LocalizationCommon.Tutorial_Fridge), "Shopping Cart"),
        IDs.Booster.b_Shuffle => (nameof(LocalizationCommon.Tutorial_Shuffle), "Shuffle"),
        _ => ("", "Unknown Booster"),
    };

    /// <summary>Does nothing under auto-play, or when the player has seen it.</summary>
    public void StartBoosterTutorial()
    {
        if (DataManager.Transitioned.IsAutoPlayActive || Data.PlayerData.hasDoneBoosterTutorials.Contains(_boosterType)) return;
        _amountBadge.Owner.SetActive(false);
        var step = new TutorialStepConfig
        {
            hasTextDisplay = true,
            localizedId = Tutorial.TextKey,
            highlightedObjects = [Owner],
            handTapFocusObject = Owner,
            invertHandTapFocusObject = _boosterType == IDs.Booster.b_Shuffle,
            onTutorialStepStartCallback = TrackTutorialStart,
            onTutorialStepEndCallback = OnTutorialFinish,
        };
        var director = GameDirector.Instance;
        if (director.IsAlive() && _boosterType is IDs.Booster.b_Tray or IDs.Booster.b_ShoppingCart)
            step.highlightedObjects.Add(director.CacheHoles.Owner);
        if (director.IsAlive() && _boosterType == IDs.Booster.b_ShoppingCart) director.FillTray(FoodForCartTutorial);
        TutorialManager.Instance.StartCanvasTutorial([step], isPrioritized: false);
    }

    private void TrackTutorialStart() => Tracker.LogEventScreenTracking(new() { screen_name = "Tutorial " + Tutorial.Name });

    private void OnTutorialFinish()
    {
        Data.SetUpHasCompletedBoosterTutorial(_boosterType);
        Tracker.LogEventScreenTracking(new() { screen_name = $"Ingame Level {Data.CurrentLevel}-2" });
        if (this.IsAlive()) UpdateBoosterAmount();
    }
}
