namespace Orlexia.MagicCauldron;

// What follows a guess that does not win.
public sealed partial class MagicCauldronPopup
{
    private const float animationTime = .45f;
    private const float NearEnough = 20;

    private static readonly Curve contentCurve = Curve.EaseInOut;

    /// <summary>Brings the current shelf into view. The caller enables the scroll view again.</summary>
    public async Task PlayAnimScroll()
    {
        selectingTray.ShowTray();
        if (MathF.Abs(contentBot.AnchoredPosition.Y - ScrollEnd) > NearEnough) await ScrollTo(ScrollEnd);
    }

    /// <summary>After a wrong guess: its slots glow or break, it moves up, and an empty shelf comes from below.</summary>
    public async Task CreateNewInteractableTray()
    {
        var token = ShowingToken;
        using var block = BlockInput();
        isOKNextTutorial = true;
        await Frames.Milliseconds(300, token);
        var judged = selectingTray;
        await judged.SetNonInteractable(_Service.GetAllPlayerTried()[^1], _Service.GetCurrentResult(), token);
        token.ThrowIfCancellationRequested();

        nonInteractableTrayList.Add(judged);
        selectingTray = nonInteractableTrayList.ShowNext();
        nonInteractableTrayList.Remove(selectingTray);
        selectingTray.Owner.SiblingIndex = judged.Owner.SiblingIndex;
        InitSelectingTray(selectingTray);
        ShowFoundBottles();
        LayOutBoard();
        contentBot.AnchoredPosition = new(0, ScrollEnd - judged.Rect.Height);
        judged.StepBack(animationTime);
        await PlayAnimScroll();
        scrollRect.Enabled = true;
        RefreshPopup();
        isOKNextTutorial = true;
    }

    /// <summary>After a guess that was made before: says so, and returns its bottles, which the service has refunded.</summary>
    public async Task ShowSameSelectionTooltip()
    {
        if (!_Service.IsSameSelection) return;
        _Tooltip.ShowTextAt(selectingTray.Shelf, LocalizationConstants.YOU_ALREADY_TRIED_THIS_ORDER);
        CauldronSounds.Play("sfx_hf_pick_food_fail");
        await ResetAllElixir(ShowingToken);
    }

    public async Task ResetAllElixir(CancellationToken cancellationToken)
    {
        var bottles = (from slot in selectingTray.Trays.Take(maxColor) where slot.interactable select slot.Elixir).ToList();
        foreach (var bottle in bottles)
        {
            ReturnToCounter(bottle, cancellationToken).Forget(Name);
            await Frames.Milliseconds(100, cancellationToken);
        }
        RefreshUI();
        HideTooltipLater().Forget(Name);

        async Task HideTooltipLater()
        {
            await Frames.Milliseconds(2000, cancellationToken);
            _Tooltip.HideInfoTooltip();
        }
    }

    /// <summary>The new shelf arrives with the bottles that are found.</summary>
    private void ShowFoundBottles()
    {
        foreach (var (slot, color) in _Service.SelectingElixirs.Index())
            if (color >= 0) selectingTray.GetTray(slot).KeepColor(color);
    }

    private async Task ScrollTo(float position)
    {
        using var block = BlockInput();
        scrollRect.Enabled = false;
        await contentBot.TweenAnchored(new(0, position), animationTime).SetEase(contentCurve).Wait(ShowingToken);
    }
}
