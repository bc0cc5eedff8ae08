using Analytics;
using Runtime.Manager;

namespace Runtime.UI;

// The first use of a booster: all but its button gets dark until the next press, which may already use it. The cart's lesson puts food
// into the tray, so its press sends the cart to take that food away again, wherever it lands, and costs nothing.
public sealed partial class BoosterButton
{
    /// <summary>So much food waits in the tray when the cart is explained.</summary>
    private const int FoodForCartTutorial = 4;

    /// <summary>The press that ends the cart's lesson must not use up a cart as well.</summary>
    private IDisposable? _lessonHold;

    private (int Text, string Name) Tutorial => _boosterType switch
    {
        IDs.Booster.b_Tray => (LocalizationCommon.Tutorial_Plate, "Plate"),
        IDs.Booster.b_Magnet => (LocalizationCommon.Tutorial_Shovel, "Shovel"),
        IDs.Booster.b_ShoppingCart => (LocalizationCommon.Tutorial_Fridge, "Shopping Cart"),
        IDs.Booster.b_Shuffle => (LocalizationCommon.Tutorial_Shuffle, "Shuffle"),
        _ => (-1, "Unknown Booster"),
    };

    /// <summary>Does nothing under auto-play, or when the player has seen it.</summary>
    public void StartBoosterTutorial()
    {
        if (DataManager.Transitioned.IsAutoPlayActive || Data.PlayerData.hasDoneBoosterTutorials.Contains(_boosterType)) return;
        _amountBadge.Owner.SetActive(false);
        var step = new TutorialStepConfig
        {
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
            if (_boosterType == IDs.Booster.b_ShoppingCart) director.FillTray(FoodForCartTutorial);
        }
        if (_boosterType == IDs.Booster.b_Magnet && GameDirector.Current?.BoxesContainer is { } boxes)
            step.highlightedObjects.AddRange(boxes.ActualPlayingBoxes.Select(static box => box.Owner));
        TutorialManager.Instance.StartCanvasTutorial([step], isPrioritized: false);
    }

    private void TrackTutorialStart()
    {
        if (_boosterType == IDs.Booster.b_ShoppingCart) _lessonHold = GameDirector.Current?.HoldInteraction();
        Tracker.LogScreen("Tutorial " + Tutorial.Name);
    }

    private void OnTutorialFinish()
    {
        if (_boosterType == IDs.Booster.b_ShoppingCart) GameDirector.Current?.TakeLessonFoodAway();
        _lessonHold?.Dispose();
        Data.SetUpHasCompletedBoosterTutorial(_boosterType);
        Tracker.LogScreen($"Ingame Level {Data.CurrentLevel}-2");
        if (this.IsAlive()) UpdateBoosterAmount();
    }
}
