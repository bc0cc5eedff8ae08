using Runtime.Manager;

namespace Runtime.Gameplay;

/// <summary>Counts the golden items of the running level, and flies each one that is picked into its icon.</summary>
public sealed partial class GoldenItemDisplay : Component, INeedsRect
{
    private const float GOLDEN_ITEM_TWEEN_DURATION = 1, ShrinkFrom = .6f;

    private GameEventDispatcher? _hub;

    private CancellationToken _tutorialLevel;

    private static int Count
    {
        get => DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel;
        set => DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel = value;
    }

    // It listens while it is hidden too: the collection may open between two levels of one scene.
    protected override void OnStart()
    {
        _hub = GameDirector.EventDispatcher;
        _hub.GameActionProceeded += OnGameActionProceeded;
        _hub.GoldenItemPicked += OnGoldenItemPicked;
        Refresh(isStartLevel: true);
    }

    protected override void OnDestroyed()
    {
        if (_hub == null) return;
        _hub.GameActionProceeded -= OnGameActionProceeded;
        _hub.GoldenItemPicked -= OnGoldenItemPicked;
    }

    public void Refresh(bool isStartLevel)
    {
        if (isStartLevel)
        {
            Count = 0;
            Show(DataManager.Instance.IsCollectionUnlocked);
            _icon.Sprite = DataManager.Instance.CurrentGoldenItemSprite;
        }
        _countText.Text = $"{Count}";
    }

    private void OnGameActionProceeded(GameActionType type)
    {
        if (type != GameActionType.LevelStarted) return;
        Refresh(isStartLevel: true);
        if (IsTutorialDue) StartTutorial();
    }

    private void OnGoldenItemPicked(GoldenItem goldenItem) => FlyIn(goldenItem).Forget(ToString());

    /// <summary>The item stays in the world, under the screen's canvas; the icon's place is read anew in every frame.</summary>
    private async Task FlyIn(GoldenItem item)
    {
        const float time = GOLDEN_ITEM_TWEEN_DURATION;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
        Tween.KillAll(item.Owner);
        item.Owner.SetParent(null);
        var from = item.Transform.Position;
        BoardEffects.Play(BoardEffects.Sparkle, from);
        BoardEffects.Follow(BoardEffects.Trail, item.Transform);
        await Sequence.Create()
            .Append(Tween.Share(time, FlyAlong).SetEase(Ease.OutCubic))
            .Insert(time * ShrinkFrom, item.Transform.TweenScale(.5f, time * (1 - ShrinkFrom)).SetEase(Ease.InBack))
            .SetTarget(item.Owner).Wait(GameDirector.Instance.Flow);
        if (item.State != eScrewState.Moving || !this.IsAlive()) return; // the level was taken down, and the item with it

        _collectParticle.Play();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_collect);
        Tween.KillAll(_counter, complete: true);
        _ = _counter.Transform.TweenPunchScale(new(.25f), .3f, vibrations: 1);
        Count++;
        Refresh(isStartLevel: false);
        item.Dispose();

        void FlyAlong(float share) => item.Transform.Position = Vector3.Lerp(from, WorldPoint.Of(_icon.Transform), share);
    }

    // In the level that opens the collection, a hand points at the first golden item.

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
        _tutorialLevel = GameDirector.Instance.Flow;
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
        if (_tutorialLevel.IsCancellationRequested) return; // halted with its level: the next one teaches again
        FirstGoldenItem?.CheckMove();
        DataManager.Instance.SetUpHasCompletedTutorial(LiveOpsFeature.Collection);
    }
}
