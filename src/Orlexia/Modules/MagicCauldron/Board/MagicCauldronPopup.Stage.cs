namespace Orlexia.MagicCauldron;

// Builds the board from the saved state.
public sealed partial class MagicCauldronPopup
{
    private const float BackgroundGrowth = 13800;

    private int maxColor;
    private float _laidOutHeight;

    private float TraySize => sizeConfigs[maxColor - 1];
    private IEnumerable<UIMagicCauldronElixir> Bottles => elixirList.Take(maxColor);
    /// <summary>The content's position at which the current shelf is in view.</summary>
    private float ScrollEnd => contentBot.Height - scrollRect.Viewport.Height;

    /// <summary>Shows the current stage. One that was solved but never paid is paid now.</summary>
    public async Task InitPopup()
    {
        var token = ShowingToken;
        using (BlockInput())
        {
            hearth.ShowStage();
            endObject.SetActive(_Service.IsRunComplete);
            RefreshUI();
            InitBottles();
            InitSelectingTray(selectingTray);
            await Frames.Next(token); // until the rows are laid out
            LayOutBoard();
            RefreshPopup();
            await PlayAnimScroll();
            scrollRect.Enabled = true;
        }
        if (_Service.IsSuccessFound && !_Service.IsRunComplete) GetReward().Forget(Name);
    }

    /// <summary>Rebuilds the stage's earlier guesses, the newest lowest. A winning guess stays in the current shelf.</summary>
    public void InitNonInteractableTrays()
    {
        nonInteractableTrayList.Free();
        foreach (var guess in _Service.GetAllPlayerTried().SkipLast(_Service.IsSuccessFound ? 1 : 0))
        {
            var tray = nonInteractableTrayList.ShowNext();
            tray.SetData(guess, _Service.GetCurrentResult(), _Service, _Tooltip);
            tray.SetLook(TraySize, isCurrent: false);
            tray.Owner.SiblingIndex = selectingTray.Owner.SiblingIndex + 1;
        }
    }

    /// <summary>Puts every bottle where the saved selection says; those that are free pop in on their coasters.</summary>
    public void RefreshPopup()
    {
        elixirDefaultTray.Free();
        foreach (var coaster in elixirDefaultTray) coaster.RemoveElixir();
        foreach (var bottle in Bottles) bottle.LinkTray(null);
        selectingTray.RemoveAllElixir();
        foreach (var (slot, color) in _Service.SelectingElixirs.Index().Where(static entry => entry.Item >= 0))
        {
            selectingTray.SetElixirToTray(slot, elixirList[color]);
            selectingTray.GetTray(slot).Refresh();
        }
        foreach (var bottle in Bottles.Where(static bottle => bottle.Tray == null))
        {
            var coaster = elixirDefaultTray[bottle.ID];
            coaster.SetElixir(bottle);
            coaster.Refresh();
            coaster.HideElixirImage();
            coaster.SetActive(true);
            bottle.StartAnim();
        }
        RefreshUI();
    }

    public void RefreshUI() => txtPlayerElixir.Text = $"{_Service.ElixirCount}";

    // The window's height decides how much of the board is seen.
    protected override void OnFrame()
    {
        if (!scrollRect.Enabled || maxColor == 0 || _laidOutHeight == scrollRect.Viewport.Height) return;
        LayOutBoard();
        contentBot.AnchoredPosition = new(0, ScrollEnd);
    }

    private void ReadColorCount()
    {
        var count = _Service.SelectingElixirs.Count;
        maxColor = count >= 1 && count <= sizeConfigs.Length ? count : 1;
    }

    private void InitBottles()
    {
        elixirList.Free();
        elixirDefaultTray.Free();
        for (var id = 0; id < maxColor; id++)
        {
            elixirList.ShowNext().Init(id);
            var coaster = elixirDefaultTray.ShowNext();
            coaster.Init(id, -1, false, OnClickElixirDefault, _Service, _Tooltip, isFirstTile: id == 0, isLastTile: id == maxColor - 1);
            coaster.IsDefaultTray = true;
        }
        elixirList.Free();
        UpdateDefaultTrayScale();
    }

    private void InitSelectingTray(UIMagicCauldronInteractableTray tray)
    {
        tray.Init(_Service, maxColor, OnClickElixirSelecting, _Tooltip);
        tray.SetLook(TraySize, isCurrent: true);
    }

    private void UpdateDefaultTrayScale()
    {
        var crowding = Math.Clamp((maxColor - MIN_ELIXIR_COUNT) / (float)(MAX_ELIXIR_COUNT - MIN_ELIXIR_COUNT), 0, 1);
        var scale = float.Lerp(1, MIN_DEFAULT_TRAY_SCALE, crowding);
        var step = MathF.Min(CoasterStep, CounterWidth / scale / maxColor);
        elixirDefaultTraysRect.LocalScale = new(scale, scale, 1);
        elixirDefaultTraysRect.Owner.Get<RowLayout>()!.Spacing = step - elixirDefaultTray[0].Rect.Width;
    }

    /// <summary>Stacks the shelves from the bottom. The content is never shorter than the view, so that they stay down there.</summary>
    private void LayOutBoard()
    {
        var shelves = contentBot.Owner.Children.Where(child => child != background.Owner);
        var height = CauldronUi.StackUpward(shelves, from: 2 * UIMagicCauldronInteractableTray.Gap * TraySize);
        _laidOutHeight = scrollRect.Viewport.Height;
        contentBot.Height = MathF.Max(height, _laidOutHeight);
        UpdateMaxBackground();
    }

    private void UpdateMaxBackground()
    {
        if (contentBot.Height >= background.Height) background.Height += BackgroundGrowth;
    }
}
