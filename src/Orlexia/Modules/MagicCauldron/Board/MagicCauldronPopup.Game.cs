/*
 * Plays one guess from the first tapped bottle to its outcome. PlaceBottle and TakeBottleBack
 * write each change to the service through ChangeSlot before they animate it, and the last placed
 * bottle to land calls CheckCompleteSelection, which returns the bottles, starts a new shelf or
 * leads to the reward. m_jumpingCount and IsAnimation tie overlapping placements together, and
 * m_elixirSpentThisAttempt carries the cost of the attempt to tracking. ScrollTo leaves the scroll
 * view disabled, so each path that scrolls has to enable it again. PlayAnimCollectBottles belongs
 * to the winning path and runs several flights side by side with the cooking.
 */
using Anim = Orlexia.MagicCauldron.UIMagicCauldronElixir.EMagicCauldronElixir;

namespace Orlexia.MagicCauldron;

// Placing bottles and taking them back, brewing them, and the guesses so far.
public sealed partial class MagicCauldronPopup
{
    private const float animationTime = .45f;
    /// <summary>
    /// A content position this close to its target counts as arrived: with ScrollEnd at 600, a
    /// board at 590 is not scrolled.
    /// </summary>
    private const float NearEnough = 20;
    private const float middleDuration = .45f;
    private const float endDuration = .4f;
    private const float waitFloating = 14;
    private const float PouringDistance = 100;

    private static readonly Curve contentCurve = Curve.EaseInOut;
    private static readonly Curve middleCurve = Curve.EaseInOut;
    private static readonly Curve endCurve = Curve.EaseInOut;
    /// <summary>Seconds that a bottle hovers: x in the middle of the arc, y at its ends.</summary>
    private static readonly Vector2 waitDuration = new(.25f, .4f);

    /// <summary>
    /// Placed bottles that have not landed yet. Bottles on their way back to the counter are not
    /// counted.
    /// </summary>
    private int m_jumpingCount;
    /// <summary>−1 until it is first needed.</summary>
    private int m_elixirSpentThisAttempt = -1;
    /// <summary>
    /// Raised by the first bottle that pours and awaited by Cook, so it has to be lowered before
    /// each new collection.
    /// </summary>
    private bool _isPouring;

    /// <summary>True while a bottle is placed or taken back. No bottle can be taken back then.</summary>
    public bool IsAnimation { get; private set; }

    public void OnClickElixirDefault(UIMagicCauldronElixirTray tray) => PlaceBottle(tray).Forget(Name);
    public void OnClickElixirSelecting(UIMagicCauldronElixirTray tray) => TakeBottleBack(tray).Forget(Name);

    /// <summary>Shows the outcome of a full tray, which the service has judged already.</summary>
    public async Task CheckCompleteSelection()
    {
        if (!selectingTray.IsCompleteTray()) return;
        SeedElixirSpentThisAttempt();
        var spent = m_elixirSpentThisAttempt;
        // Zero and not −1, because the next attempt starts with nothing paid and must not be
        // seeded again. It is cleared before the first await, so bottles placed during the outcome
        // count for the next attempt.
        m_elixirSpentThisAttempt = 0;
        if (_Service.IsSameSelection)
        {
            await ShowSameSelectionTooltip();
            return;
        }
        try
        {
            await (_Service.IsSuccessFound ? GetReward() : CreateNewInteractableTray());
        }
        finally
        {
            // Runs even when the animation is cancelled or throws, so a judged guess is still
            // tracked. A repeated guess has returned earlier and is not reported.
            _Service.TrackElixir(EventLiveOps.ACTION_NAME._out, "fill_tray", spent);
        }
    }

    private async Task PlaceBottle(UIMagicCauldronElixirTray coaster)
    {
        var token = ShowingToken;
        _Service.InvokeOnElixirClicked();
        if (_Service.IsOutOfElixirs)
        {
            CauldronSounds.Play("sfx_hf_pick_food_fail");
            ShowTooltipElixir();
            return;
        }
        var index = selectingTray.GetIndexEmptyTray();
        // These checks come before ChangeSlot, so a tap on an empty coaster, on a flying bottle or
        // with no free slot changes nothing in the selection.
        if (coaster.Elixir is not { IsJumping: false } bottle || selectingTray.IsContainElixir(bottle) || index < 0) return;

        CauldronSounds.Host?.PlaySoundPop();
        // Another tap can be handled while this one awaits, so the slot is recorded and reserved
        // before the first await.
        ChangeSlot(index, bottle.ID);
        selectingTray.ReserveSlotOnTray(index, bottle);
        IsAnimation = true;
        scrollRect.Enabled = false;
        // Only the first bottle in the air scrolls the board and waits for it; later ones start
        // their jump at once.
        if (++m_jumpingCount == 1) await PlayAnimScroll();

        bottle.ReadyToMove();
        selectingTray.SetElixirToTray(index, bottle);
        // The jump is started here and awaited only after the coaster has gone, so the row closes
        // up while the bottle flies.
        var jump = bottle.JumpToTray(selectingTray.GetTray(index).Refresh);
        await ShowCoaster(coaster, false, token);
        await jump;
        token.ThrowIfCancellationRequested();
        // With two bottles in the air the first landing lowers the count to 1 and leaves; the
        // second reaches 0 and goes on to the outcome.
        if (--m_jumpingCount > 0) return;
        scrollRect.Enabled = true;
        try
        {
            await CheckCompleteSelection();
        }
        finally
        {
            // The outcome is awaited, and a bottle may have been placed meanwhile, so the flag
            // follows the count instead of simply falling.
            IsAnimation = m_jumpingCount > 0;
        }
    }

    private async Task TakeBottleBack(UIMagicCauldronElixirTray slot)
    {
        if (IsAnimation || slot.Elixir is not { } bottle) return;
        IsAnimation = true;
        CauldronSounds.Host?.PlaySoundPop();
        ChangeSlot(slot.ID, -1);
        _Tooltip.HideInfoTooltip();
        await ReturnToCounter(bottle, ShowingToken);
        IsAnimation = m_jumpingCount > 0;
    }

    private void ChangeSlot(int index, int color)
    {
        // Seeding has to read the selection before the service changes it. With one paid bottle
        // saved, a second gives 1 + 1 = 2; seeded afterwards it would give 2 + 1 = 3.
        SeedElixirSpentThisAttempt();
        m_elixirSpentThisAttempt = Math.Max(0, m_elixirSpentThisAttempt + (color < 0 ? -1 : 1));
        _Service.ChangeSelectingElixirs(index, color);
        RefreshUI();
    }

    /// <summary>A tray that was opened half filled counts the bottles that are paid already.</summary>
    private void SeedElixirSpentThisAttempt()
    {
        if (m_elixirSpentThisAttempt >= 0) return;
        var found = _Service.GetCurrentRight();
        // A selection of 2, −1, 0, 1 with the bit of slot 0 set gives 2: slot 0 is found already
        // and slot 1 is empty.
        m_elixirSpentThisAttempt = _Service.SelectingElixirs.Index().Count(slot => slot.Item >= 0 && !found.GetBit(slot.Index));
    }

    /// <summary>Lets a bottle jump from its slot to the first free coaster.</summary>
    private Task ReturnToCounter(UIMagicCauldronElixir bottle, CancellationToken token)
    {
        // Relies on a hidden coaster being left, which holds because PlaceBottle hides one for
        // each bottle it puts on the shelf.
        var coaster = elixirDefaultTray.Obtain()!;
        coaster.HideElixirImage();
        bottle.ReadyToMove();
        coaster.SetElixir(bottle);
        // The jump is not awaited: the returned task ends once the coaster row has moved up, not
        // when the bottle lands.
        bottle.JumpToTray(coaster.Refresh).Forget(Name);
        return ShowCoaster(coaster, true, token);
    }

    /// <summary>Adds a coaster to the row or takes it away; the resting bottles glide to their new places.</summary>
    private async Task ShowCoaster(UIMagicCauldronElixirTray coaster, bool shown, CancellationToken token)
    {
        // The list is fixed now, before the row changes, so both loops work on the same bottles.
        var resting = Bottles.Where(static bottle => bottle is { IsJumping: false, Tray.IsDefaultTray: true }).ToList();
        foreach (var bottle in resting) bottle.ReadyToMove();
        coaster.SetActive(shown);
        // The row needs a frame to take its new layout before the bottles can head for their new
        // places. A bottle may be tapped in that frame, hence the second look at its tray.
        await Frames.Next(token);
        foreach (var bottle in resting)
            if (bottle.Tray is { IsDefaultTray: true } own) bottle.Reposition(own.Refresh).Forget(Name);
    }

    // What follows a guess that does not win.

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
        // The service has recorded the guess by now, so the last entry is the one on this shelf.
        await judged.SetNonInteractable(_Service.GetAllPlayerTried()[^1], _Service.GetCurrentResult(), token);
        token.ThrowIfCancellationRequested();

        // The judged shelf joins the past ones and a spare from the same list becomes current.
        // Taking it out of the list keeps InitNonInteractableTrays from freeing the current shelf.
        nonInteractableTrayList.Add(judged);
        selectingTray = nonInteractableTrayList.ShowNext();
        nonInteractableTrayList.Remove(selectingTray);
        // LayOutBoard stacks the children upward in their order, so taking over this index puts
        // the new shelf directly below the judged one.
        selectingTray.Owner.SiblingIndex = judged.Owner.SiblingIndex;
        InitSelectingTray(selectingTray);
        ShowFoundBottles();
        LayOutBoard();
        // The content has just grown, so it is set back by the judged shelf's height and then
        // scrolls that distance: with ScrollEnd 600 and a height of 400 it starts at 200.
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
        // Copied to a list because ReturnToCounter empties the slots while the loop is still
        // waiting. Slots that are not interactable keep their bottles.
        var bottles = (from slot in selectingTray.Trays.Take(maxColor) where slot.interactable select slot.Elixir).ToList();
        foreach (var bottle in bottles)
        {
            ReturnToCounter(bottle, cancellationToken).Forget(Name);
            await Frames.Milliseconds(100, cancellationToken);
        }
        RefreshUI();
        // Not awaited, so the board is free again while the tooltip stays for two more seconds.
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

    /// <summary>The bottles leave their slots, hover in an arc, and pour themselves into the pot.</summary>
    public async Task PlayAnimCollectBottles(IReadOnlyList<int> result)
    {
        var token = ShowingToken;
        // Left true from an earlier stage, it would let Cook start before any bottle pours.
        _isPouring = false;
        middleRewardPoint.Free();
        endRewardPoint.Free();
        foreach (var (slot, color) in result.Index())
        {
            var bottle = elixirList[color];
            selectingTray.SetElixirToTray(slot, bottle);
            bottle.ReadyToMove();
            bottle.LinkTray(null);
            bottle.PlayAnim(Anim.Idle, isLoop: true);
            // Counts slots from the centre. Five bottles give −2 to 2, so the outer hover points
            // lie at x ±290 and y −56, and the outer pouring points at ±80 and −20.
            var fromMiddle = slot - (result.Count - 1) / 2f;
            middleRewardPoint.ShowNext().At(fromMiddle * 145, -fromMiddle * fromMiddle * 14);
            endRewardPoint.ShowNext().At(fromMiddle * 40, -fromMiddle * fromMiddle * 5);
        }
        await Frames.Next(token);

        foreach (var (slot, color) in result.Index())
        {
            CauldronSounds.Host?.PlaySoundPop();
            FlyToPot(elixirList[color], slot, result.Count, token).Forget(Name);
            await Frames.Milliseconds(100, token);
        }
        Cook(token).Forget(Name);
        // A fixed wait of (.45 + .4 + 3) × 1000 = 3850 ms, not tied to the flights. The bottles
        // are freed right after it, so longer hovering or pouring needs a longer wait here.
        await Frames.Milliseconds((int)MathF.Round((middleDuration + endDuration + 3) * 1000), token);
        elixirList.Free();
        hearth.IsPotMasked = false;
    }

    private static bool IsRightSideScreen(Transform thing) => WorldPoint.ToScreen(thing).X >= Screen.Width / 2f;

    private async Task FlyToPot(UIMagicCauldronElixir bottle, int slot, int count, CancellationToken token)
    {
        var body = bottle.Transform;
        // The points hang under another parent, so their world position is converted into the
        // space in which the bottle moves.
        var hoverPoint = body.Parent!.ToLocal(middleRewardPoint[slot].Transform.Position);
        // With five bottles, slots 0, 2 and 4 give 1, .2 and .6, which makes them hover for .4,
        // .28 and .34 seconds.
        var edge = Math.Clamp(MathF.Abs(slot - count * .5f) / (count * .5f), 0, 1);
        var hover = float.Lerp(waitDuration.X, waitDuration.Y, edge);
        // The bob rises 14 in a third of the hover time and sinks 28 in the other two thirds, so
        // its average speed stays the same.
        await Sequence.Create()
            .Append(body.TweenLocalMove(hoverPoint, middleDuration).SetEase(middleCurve))
            .Join(body.TweenScale(1.2f, middleDuration).SetEase(middleCurve))
            .Append(body.TweenLocalMoveY(hoverPoint.Y + waitFloating, hover / 3).SetEase(Ease.InOutSine))
            .Append(body.TweenLocalMoveY(hoverPoint.Y - waitFloating, hover * 2 / 3).SetEase(Ease.InOutSine))
            .Wait(token);

        var isRight = IsRightSideScreen(body);
        var pouringPoint = body.Parent.ToLocal(endRewardPoint[slot].Transform.Position);
        // The bottle stops beside the pot on the side it comes from, and is flipped when that is
        // the left.
        pouringPoint.X += isRight ? PouringDistance : -PouringDistance;
        bottle.SetAnimFlip(!isRight);
        await Sequence.Create()
            .Append(body.TweenLocalMove(pouringPoint, endDuration).SetEase(endCurve))
            .Join(body.TweenScale(1, endDuration).SetEase(endCurve))
            .Wait(token);

        if (slot == count - 1) hearth.IsPotMasked = true;
        bottle.Pour(_Service.GetElixirColor(bottle.ID));
        _isPouring = true;
        // The bottle keeps its size for 1.75 seconds while it pours, then shrinks away within one.
        await body.TweenScale(0, 1).SetDelay(1.75f).Wait(token);
    }

    private async Task Cook(CancellationToken token)
    {
        await Frames.Until(() => _isPouring, token);
        await hearth.Cook(token);
    }
}
