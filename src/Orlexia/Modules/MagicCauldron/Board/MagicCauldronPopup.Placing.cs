namespace Orlexia.MagicCauldron;

// Placing bottles and taking them back. Several bottles may be in the air; the last one to land shows the outcome.
public sealed partial class MagicCauldronPopup
{
    private int m_jumpingCount;
    /// <summary>−1 until it is first needed.</summary>
    private int m_elixirSpentThisAttempt = -1;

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
        if (coaster.Elixir is not { IsJumping: false } bottle || selectingTray.IsContainElixir(bottle) || index < 0) return;

        CauldronSounds.Host?.PlaySoundPop();
        ChangeSlot(index, bottle.ID);
        selectingTray.ReserveSlotOnTray(index, bottle);
        IsAnimation = true;
        scrollRect.Enabled = false;
        if (++m_jumpingCount == 1) await PlayAnimScroll();

        bottle.ReadyToMove();
        selectingTray.SetElixirToTray(index, bottle);
        var jump = bottle.JumpToTray(selectingTray.GetTray(index).Refresh);
        await ShowCoaster(coaster, false, token);
        await jump;
        token.ThrowIfCancellationRequested();
        if (--m_jumpingCount > 0) return;
        scrollRect.Enabled = true;
        try
        {
            await CheckCompleteSelection();
        }
        finally
        {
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
        m_elixirSpentThisAttempt = _Service.SelectingElixirs.Index().Count(slot => slot.Item >= 0 && !found.GetBit(slot.Index));
    }

    /// <summary>Lets a bottle jump from its slot to the first free coaster.</summary>
    private Task ReturnToCounter(UIMagicCauldronElixir bottle, CancellationToken token)
    {
        var coaster = elixirDefaultTray.Obtain()!;
        coaster.HideElixirImage();
        bottle.ReadyToMove();
        coaster.SetElixir(bottle);
        bottle.JumpToTray(coaster.Refresh).Forget(Name);
        return ShowCoaster(coaster, true, token);
    }

    /// <summary>Adds a coaster to the row or takes it away; the resting bottles glide to their new places.</summary>
    private async Task ShowCoaster(UIMagicCauldronElixirTray coaster, bool shown, CancellationToken token)
    {
        var resting = Bottles.Where(static bottle => bottle is { IsJumping: false, Tray.IsDefaultTray: true }).ToList();
        foreach (var bottle in resting) bottle.ReadyToMove();
        coaster.SetActive(shown);
        await Frames.Next(token);
        foreach (var bottle in resting)
            if (bottle.Tray is { IsDefaultTray: true } own) bottle.Reposition(own.Refresh).Forget(Name);
    }
}
