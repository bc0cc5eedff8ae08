/*
 * Runs two sequences of the board: the guided first guess, and what follows a guess that wins.
 * PlayTutorial leads the player through the overlay's steps with Guide and then opens the stage
 * popup; the steps hand over through the flag isOKNextTutorial. GetReward has the service pay
 * first and animates afterwards, then either opens the chest or rebuilds the board through
 * NewStageAnim and InitPopup. Guide and GetReward each hold an input block until they return.
 */
using Arrow = Orlexia.Shared.TutorialData.TutorialArrowDirection;

namespace Orlexia.MagicCauldron;

// The lesson, and the prize at the end.
public sealed partial class MagicCauldronPopup
{
    private static readonly Vector2 wideText = new(875, 227);
    private static readonly Vector2 narrowText = new(440, 160);

    /// <summary>
    /// Ends the current step once it turns true. NextSignal clears it before each wait, so a signal
    /// raised earlier is lost.
    /// </summary>
    private bool isOKNextTutorial;

    public bool isTutorialRunning { get; private set; }

    /// <summary>The guided first guess, once in a player's life. Without an overlay it is skipped.</summary>
    public async Task PlayTutorial(CancellationToken cancellationToken)
    {
        if (!IOptionalService<ITutorialService>.TryGet(out var overlay)) return;
        isTutorialRunning = true;
        try
        {
            if (!await Guide(overlay, cancellationToken)) return;
            await ShowPopupMagicCauldronStage();
            var stages = IRequiredService<IPopupContainer>.Service.GetPopup<MagicCauldronPopupStage>();
            // Keeps isTutorialRunning true until the stage popup is hidden or destroyed.
            await Frames.Until(() => !stages.IsAlive() || !stages.IsShowing, cancellationToken);
        }
        finally
        {
            isTutorialRunning = false;
        }
    }

    /// <summary>False when the overlay did not come.</summary>
    private async Task<bool> Guide(ITutorialService overlay, CancellationToken token)
    {
        // Lifted when Guide returns, so before the stage popup opens. Meanwhile the overlay's
        // actions call OnClickElixirDefault directly.
        using var block = BlockInput();
        _Service.SetPlayerTutorial();
        await Frames.Milliseconds(1000, token);
        try
        {
            await overlay.ShowPopupTutorial(_spriteOverrideConfig);
            if (!overlay.IsShowing) return false;
            await Teach(PlacingStep()); // ends when the full tray is judged

            overlay.TemporaryHidePopup(true);
            await NextSignal(); // the next shelf stands
            await Frames.Milliseconds(500, token);
            overlay.TemporaryHidePopup(false);

            var guess = nonInteractableTrayList[^1];
            // With three colours these are slots 1 and 2. The lesson calls slot 0 right and the
            // others wrong without reading the hints, so the first guess has to be judged that
            // way.
            var wrong = guess.Trays.Take(maxColor).Skip(1).Select(static slot => slot.Rect);
            await Teach(LookStep([guess.GetTray(0).Rect], LocalizationConstants.CORRECT_PLACE, new(378, 346), narrowText));
            await Teach(LookStep([.. wrong], LocalizationConstants.WRONG_PLACE, new(627, 346), narrowText));
            const string rewards = LocalizationConstants.COMPLETE_THE_RECIPE_TO_WIN_AMAZING_REWARDS;
            await Teach(LookStep([_subAreaRect], rewards, new(540, 760), wideText));
            return true;
        }
        finally
        {
            overlay.HidePopupTutorial();
        }

        Task Teach(TutorialData step)
        {
            overlay.SetupPopupTutorial(step);
            return NextSignal();
        }

        Task NextSignal()
        {
            isOKNextTutorial = false;
            // An overlay that is gone also ends the wait, or the lesson would hang with the board
            // blocked.
            return Frames.Until(() => isOKNextTutorial || !overlay.IsShowing, token);
        }
    }

    private TutorialData PlacingStep()
    {
        // Holes and actions come from this one list, so both have the same order and length. The
        // tray is looked up at the tap, not when the step is built.
        var bottles = Bottles.Where(static bottle => bottle.Tray != null).ToList();
        return new()
        {
            clickHoles = [.. bottles.Select(static bottle => bottle.Rect)],
            onClicked = [.. bottles.Select(bottle => (Action)(() => OnClickElixirDefault(bottle.Tray!)))],
            isFollowClickHoles = true,
            highlights = [_playerElixirDisplay],
            isFollowHighlights = true,
            arrowDirection = Arrow.Top,
            text = OrlexLocalizationText.Of(LocalizationConstants.USE_YOUR_JAM_TO_FIND_THE_CORRECT_RECIPE),
            txtScreenPoint = new(540, 847),
            txtSizeDelta = wideText,
        };
    }

    /// <summary>Points at something; a tap anywhere goes on.</summary>
    private TutorialData LookStep(List<UiRect> targets, string key, Vector2 textPoint, Vector2 textSize)
    {
        Action next = () => isOKNextTutorial = true;
        return new()
        {
            clickHoles = targets,
            onClicked = [.. targets.Select(_ => next)],
            isFollowClickHoles = true,
            onClickBackground = next,
            arrowDirection = Arrow.Bot,
            text = OrlexLocalizationText.Of(key),
            txtScreenPoint = textPoint,
            txtSizeDelta = textSize,
        };
    }

    // What follows a guess that wins. Everything is paid before the first frame of it.

    /// <summary>Pays the solved stage, brews its recipe, and goes on to the next stage or opens the chest.</summary>
    public async Task GetReward()
    {
        var token = ShowingToken;
        // Copied before the payment, because the service may stand at the next stage afterwards
        // while the animations still need the old recipe.
        List<int> recipe = [.. _Service.GetCurrentResult()];
        if (_Service.CollectReward() is not { } reward) return;

        // InitPopup nests a block of its own: the count goes from 1 to 2 and back to 1, and the
        // board stays closed until this method returns.
        using var block = BlockInput();
        await Frames.Milliseconds(500, token);
        await selectingTray.SetNonInteractable(recipe, recipe, token);
        // PlayAnimCollectBottles takes no token, so a closed popup is caught here.
        token.ThrowIfCancellationRequested();
        await PlayAnimCollectBottles(recipe);
        await Frames.Milliseconds(250, token);
        await hearth.RevealReward(reward, token);
        if (!_Service.IsRunComplete) await hearth.SlideToNextStage(token);
        await Frames.Milliseconds(100, token);
        if (_Service.IsRunComplete)
        {
            await OpenChest(token);
            return;
        }
        // Must precede the rebuilding, which takes tray size and bottle count from maxColor and
        // does not read it anew.
        ReadColorCount();
        await NewStageAnim();
        await InitPopup();
    }

    /// <summary>The solved stage's shelves leave upward; the new one waits below the view.</summary>
    public async Task NewStageAnim()
    {
        var view = scrollRect.Viewport.Height;
        // One view past the end: with a content of 1600 and a view of 1000, ScrollEnd is 600 and
        // the target 1600. The shelves are replaced only after that.
        await ScrollTo(ScrollEnd + view);
        InitNonInteractableTrays();
        selectingTray.HideTray();
        contentBot.AnchoredPosition = new(0, -view / 2);
    }

    private async Task OpenChest(CancellationToken token)
    {
        endObject.SetActive(true);
        CauldronSounds.Host?.PlaySoundRewardAppear();
        await hearth.OpenChest(token);
        IOptionalService<IGameRewardPresenter>.Service?.ShowRewardPopup(_Service.ChestRewards);
    }
}
