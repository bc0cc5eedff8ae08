using Analytics;
using Runtime.Gameplay;

namespace Runtime;

/// <summary>
/// The tutorial of the first level: serve three items, mind the tray, and serve them all. It steers the first taps, and destroys
/// itself when the level ends.
/// </summary>
public sealed class TutorialController : Component
{
    private const int ItemsToServe = 3, RestBetweenSteps = 500;
    /// <summary>World units from the tray down to what is said about it: the stall keeper stands between them.</summary>
    private const float BarBelowTray = 4.8f, BarAboveFoot = 10;
    /// <summary>Pixels above the dock that the stall keeper takes. The first board leaves them to him.</summary>
    public const float KeepersRoom = 440;
    /// <summary>The hand's share of the way to its next item in a second is nearly all.</summary>
    private const float HandSpeed = 12;

    private GameEventDispatcher _hub = null!;

    public required TutorialStep step1 { get; init; }
    public required TutorialStep step2 { get; init; }
    public required TutorialStep step3 { get; init; }
    public required SceneObject handRoot { get; init; }
    /// <summary>Marks the lower end of what is seen: what is said about the whole board stands above the dock.</summary>
    public required Transform Foot { get; init; }

    private static GameDirector Director => GameDirector.Instance;

    protected override void OnStart()
    {
        _hub = GameDirector.EventDispatcher;
        _hub.GameEnded += OnGameEnded;
        _hub.GameActionProceeded += OnGameActionProceeded;
        if (DataManager.Instance.PlayerData.level > 1) Owner.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (_hub == null) return;
        _hub.GameEnded -= OnGameEnded;
        _hub.GameActionProceeded -= OnGameActionProceeded;
    }

    private void OnGameActionProceeded(GameActionType action)
    {
        if (action == GameActionType.LevelNext) Owner.Destroy();
    }

    /// <summary>The tutorial ends with the first result, so a continue goes on without it.</summary>
    private void OnGameEnded(bool isWin)
    {
        Director.HasAllowLevelInteraction = true;
        Owner.Destroy();
    }

    /// <summary>Teaches on the board that now stands, until the level ends or is taken down.</summary>
    public void StartTutorial(SceneObject level, CancellationToken token)
    {
        var lesson = CancellationTokenSource.CreateLinkedTokenSource(token, Owner.DestroyToken).Token;
        lesson.Register(StopAll);
        Teach(level, lesson).Forget(ToString());
    }

    private async Task Teach(SceneObject level, CancellationToken token)
    {
        await ShowStep1(level, token);
        await Frames.Milliseconds(RestBetweenSteps, token);
        await Frames.Until(static () => Director.IsBoardFree, token); // any tap ends the next step, also one on a popup
        await ShowStep2(token);
        await Frames.Milliseconds(RestBetweenSteps, token);
        Director.HasAllowLevelInteraction = true;
        ShowStep3();
    }

    private void StopAll()
    {
        foreach (var thing in new[] { step1.Owner, step2.Owner, step3.Owner, handRoot })
            if (thing.IsAlive()) thing.SetActive(false);
    }

    /// <summary>Every tap, wherever it is, serves the item that the hand points at.</summary>
    private async Task ShowStep1(SceneObject level, CancellationToken token)
    {
        Begin(step1, "Tutorial 1");
        var difficulty = Director.GameDifficultyManager;
        var box = Director.BoxesContainer.ActualPlayingBoxes.MinBy(box => difficulty.GetColorMaxPoint(box.ID));
        if (box != null)
        {
            step1.SetTutorialBarPosition(Foot, BarAboveFoot);
            step1.Highlight(box.Owner, 2);
            step1.Highlight(level, 1);
            // A board without enough of them is no reason to wait for ever.
            for (var served = 0; served < ItemsToServe && Director.EntitiesManager.GetHighestItem(box.ID) is { } item; served++)
            {
                await Frames.Until(() => IsTapped(item), token);
                step1.Highlight(item.Owner, 3);
                AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
                item.CheckMove();
                await Frames.Next(token);
            }
        }
        step1.Hide();
        handRoot.SetActive(false);
        Director.HasAllowLevelInteraction = true;
    }

    private bool IsTapped(GoodsItem item)
    {
        var hand = handRoot.Transform;
        var target = item.Transform.Position;
        hand.Position = handRoot.ActiveSelf ? Vector3.Lerp(hand.Position, target, 1 - MathF.Exp(-HandSpeed * Time.Delta)) : target;
        // the wrist points inward: at the edge it would leave the window
        hand.LocalScale = hand.LocalScale with { X = MathF.CopySign(hand.LocalScale.X, -target.X) };
        handRoot.SetActive(true);
        return Input.PointerWentDown;
    }

    private async Task ShowStep2(CancellationToken token)
    {
        Begin(step2, "Tutorial 2");
        var tray = Director.CacheHoles.Transform;
        step2.SetTutorialBarPosition(tray, -BarBelowTray);
        step2.Highlight(Director.CacheHoles.Picture, 1);
        await Frames.Until(static () => Input.PointerWentDown, token);
        step2.Hide();
    }

    private void ShowStep3()
    {
        step3.SetTutorialBarPosition(Foot, BarAboveFoot);
        step3.Show();
        Tracker.LogScreen("Tutorial 3");
    }

    private static void Begin(TutorialStep step, string screen)
    {
        Director.HasAllowLevelInteraction = false;
        step.Show();
        Tracker.LogScreen(screen);
    }
}
