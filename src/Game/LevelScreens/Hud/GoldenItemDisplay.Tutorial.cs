using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Runtime.Gameplay.Manager;
using Runtime.Manager;

namespace Runtime.Gameplay;

// In the level that opens the collection, a hand points at the first golden item.
public sealed partial class GoldenItemDisplay
{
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
        TutorialManager.Instance.StartGameplayTutorial([step], isPrioritized: false);
    }

    public void OnCollectionTutorialStart()
    {
        if (FirstGoldenItem is not { } item) return;
        TutorialManager.Instance.SetTutorialHandObj(item.Owner);
        TutorialManager.Instance.SetTutorialHighlight(item.Owner);
    }

    /// <summary>Whatever the player pressed, the item is picked.</summary>
    public void OnCollectionTutorialEnd()
    {
        if (!this.IsAlive()) return; // the step was halted because its scene has gone
        FirstGoldenItem?.CheckMove();
        DataManager.Instance.SetUpHasCompletedTutorial(LiveOpsFeature.Collection);
    }
}
