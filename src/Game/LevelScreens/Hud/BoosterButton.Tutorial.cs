using Analytics;
using Runtime.Manager;

namespace Runtime.UI;

// The first use of a booster: all but its button gets dark until the next press, which may already use it. The cart's lesson puts food
// into the tray, and only the cart, which takes it away again, leads on.
public sealed partial class BoosterButton
{
    /// <summary>So much food waits in the tray when the cart is explained.</summary>
    private const int FoodForCartTutorial = 4;

    private (int Text, string Name) Tutorial => _boosterType switch
    {
        IDs.Booster.b_Tray => (LocalizationCommon.Tutorial_Plate, "Plate"),
        IDs.Booster.b_Magnet => (LocalizationCommon.Tutorial_Shovel, "Shovel"),
        IDs.Booster.b_ShoppingCart => (LocalizationCommon.Tutorial_Fridge, "Shopping Cart"),
        IDs.Booster.b_Shuffle => (LocalizationCommon.Tutorial_Shuffle, "Shuffle"),
        _ => (-1, "Unknown Booster"),
    };

    /// <summary>Does nothing under auto-play, or when the player has seen it.</summary>
    public async Task StartBoosterTutorial()
    {
        if (DataManager.Transitioned.IsAutoPlayActive || Data.PlayerData.hasDoneBoosterTutorials.Contains(_boosterType)) return;
        _amountBadge.Owner.SetActive(false);
        var isCart = _boosterType == IDs.Booster.b_ShoppingCart;
        var step = new TutorialStepConfig
        {
            progressConditionType = isCart ? TutorialStepType.ManualClick : TutorialStepType.AutoClick,
            targetButton = isCart ? _useBoosterButton : null,
            hasTextDisplay = true,
            text = LocalizationCommon.Get(Tutorial.Text),
            highlightedObjects = [Owner],
            handTapFocusObject = Owner,
            invertHandTapFocusObject = _boosterType == IDs.Booster.b_Shuffle,
            onTutorialStepStartCallback = TrackTutorialStart,
            onTutorialStepEndCallback = OnTutorialFinish,
        };
        if (GameDirector.Current is { } director && _boosterType is IDs.Booster.b_Tray or IDs.Booster.b_ShoppingCart)
        {
            step.highlightedObjects.Add(director.CacheHoles.Picture);
            if (isCart) await LetFoodLand(director);
        }
        if (_boosterType == IDs.Booster.b_Magnet && GameDirector.Current?.BoxesContainer is { } boxes)
            step.highlightedObjects.AddRange(boxes.ActualPlayingBoxes.Select(static box => box.Owner));
        TutorialManager.Instance.StartCanvasTutorial([step], isPrioritized: false);
    }

    /// <summary>Before anything lies there, the cart would be refused.</summary>
    private static Task LetFoodLand(GameDirector director)
    {
        director.FillTray(FoodForCartTutorial);
        return Frames.Until(() => !director.CacheHoles.IsHoleAnimating, director.Flow);
    }

    private void TrackTutorialStart() => Tracker.LogScreen("Tutorial " + Tutorial.Name);

    private void OnTutorialFinish()
    {
        Data.SetUpHasCompletedBoosterTutorial(_boosterType);
        Tracker.LogScreen($"Ingame Level {Data.CurrentLevel}-2");
        if (this.IsAlive()) UpdateBoosterAmount();
    }
}
