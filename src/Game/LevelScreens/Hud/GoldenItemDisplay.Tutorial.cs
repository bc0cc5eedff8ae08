using Runtime.Manager;

namespace Runtime.Gameplay;

// In the level that opens the collection, a hand points at the first golden item.
public sealed partial class GoldenItemDisplay
{
    /// <summary>World units from the item to the text. The bear stands on the text, so that needs more room below the item.</summary>
    private const float TextAbove = 7, TextBelow = -8;

    private TutorialStepConfig[] _tutorialConfig = [];
    private CancellationToken _tutorialLevel;

    private static bool IsTutorialDue
    {
        get
        {
            var data = DataManager.Instance;
            return data.IsCollectionUnlocked && !GameDirector.IsInAutoPlayMode
                && data.PlayerData.level == data.RemoteConfig.live_ops_operation.value.collection.unlockLevel
                && !data.PlayerData.hasDoneTutorials.Contains(LiveOpsFeature.Collection);
        }
    }

    private static GoodsItem? FirstGoldenItem => GameDirector.Instance.EntitiesManager.FrontLayerItems.Find(static item => item.ID < 1);

    private void StartTutorial()
    {
        var step = new TutorialStepConfig
        {
            hasTextDisplay = true,
            text = LocalizationCommon.Get(LocalizationCommon.Tutorial_Golden_Item),
            onTutorialStepStartCallback = OnCollectionTutorialStart,
            onTutorialStepEndCallback = OnCollectionTutorialEnd,
        };
        _tutorialConfig = [step];
        _tutorialLevel = GameDirector.Instance.Flow;
        TutorialManager.Instance.StartGameplayTutorial(_tutorialConfig, isPrioritized: false);
    }

    public void OnCollectionTutorialStart()
    {
        if (FirstGoldenItem is not { } item) return;
        var step = _tutorialConfig[0];
        step.textBoxCustomPositionOffset = new(-item.Position.X, item.Position.Y > 0 ? TextBelow : TextAbove, 0);
        TutorialManager.Instance.SetTutorialText(step.text!, item.Transform);
        TutorialManager.Instance.SetTutorialHandObj(item.Owner);
        TutorialManager.Instance.SetTutorialHighlight(item.Owner);
    }

    /// <summary>Whatever the player pressed, the item is picked.</summary>
    public void OnCollectionTutorialEnd()
    {
        if (_tutorialLevel.IsCancellationRequested) return; // halted with its level: the next one teaches again
        FirstGoldenItem?.CheckMove();
        DataManager.Instance.SetUpHasCompletedTutorial(LiveOpsFeature.Collection);
    }
}
