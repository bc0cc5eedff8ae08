namespace Orlexia.MagicCauldron;

/// <summary>
/// The shelf that the player fills. In its gold frame it is the current one; once judged, it steps back among the others.
/// </summary>
public sealed class UIMagicCauldronInteractableTray : UIMagicCauldronNonInteractableTray
{
    /// <summary>The height that a shelf takes on the board, at size 1.</summary>
    public const float Step = 204;
    /// <summary>The current shelf stands this much lower, at size 1, to make room for its frame.</summary>
    public const float Gap = 40;
    private const float EarlierShare = .875f;

    private CanvasGroup canvasGroup = null!;
    private Image frame = null!;
    private int maxColor;
    private float holderSize = 1;

    public IReadOnlyList<UIMagicCauldronElixirTray> Trays => trays;
    /// <summary>The slots as they are seen.</summary>
    public UiRect Shelf => trayHolder;

    private IEnumerable<UIMagicCauldronElixirTray> Slots => trays.Take(maxColor);

    internal static UIMagicCauldronInteractableTray Build()
    {
        var tray = new UIMagicCauldronInteractableTray { trays = [UIMagicCauldronElixirTray.BuildArch()] };
        tray.frame = Ui.Picture("pot-tray-frame").Fill(new Insets(-56, -26, -56, -26));
        tray.frame.Owner.Add(new LayoutSize { Ignore = true });
        tray.trayHolder = Ui.Row("Shelf", spacing: -3).With(tray.frame, tray.trays[0]).Rect; // overlapping tiles show no seam
        Ui.Box("Tray", 1080, Step).With(tray, tray.canvasGroup = new CanvasGroup(), tray.trayHolder.Owner);
        return tray;
    }

    /// <summary>Empty slots, of which the found ones are locked. The shelf is hidden until <see cref="ShowTray"/>.</summary>
    public void Init(MagicCauldronService service, int maxColor, Action<UIMagicCauldronElixirTray> OnClick, IToolTipService toolTip)
    {
        this.maxColor = maxColor;
        Free();
        for (var i = 0; i < maxColor; i++)
        {
            var isFound = service.GetCurrentRight().GetBit(i);
            var slot = trays.ShowNext();
            slot.Init(i, -1, isFound, OnClick, service, toolTip, isFirstTile: i == 0, isLastTile: i == maxColor - 1);
            slot.interactable = !isFound;
        }
        HideTray();
    }

    public override void SetData(IReadOnlyList<int> playerChoose, IReadOnlyList<int> result, MagicCauldronService service,
        IToolTipService toolTip)
    {
        base.SetData(playerChoose, result, service, toolTip);
        ShowTray();
    }

    /// <summary>Gives the shelf the look of the current guess, or of an earlier one.</summary>
    public void SetLook(float size, bool isCurrent)
    {
        Tween.KillAll(this);
        holderSize = size;
        Rect.Height = Step * size;
        SetStepBack(isCurrent ? 0 : 1);
    }

    /// <summary>Changes from the look of the current guess to that of an earlier one.</summary>
    public void StepBack(float seconds) => Tween.Share(seconds, SetStepBack).SetTarget(this);

    public void ShowTray() => canvasGroup.Alpha = 1;
    public void HideTray() => canvasGroup.Alpha = 0;

    public void RemoveAllElixir()
    {
        foreach (var slot in Slots) slot.RemoveElixir();
    }

    public void SetElixirToTray(int trayId, UIMagicCauldronElixir elixir) => trays[trayId].SetElixir(elixir);
    public void ReserveSlotOnTray(int trayId, UIMagicCauldronElixir elixir) => trays[trayId].ReserveSlot(elixir);
    /// <summary>−1 when every slot holds a bottle or waits for one.</summary>
    public int GetIndexEmptyTray() => trays.FindIndex(0, maxColor, static slot => slot.Elixir == null);
    public bool IsCompleteTray() => GetIndexEmptyTray() < 0;
    public bool IsContainElixir(UIMagicCauldronElixir elixir) => Slots.Any(slot => slot.Elixir == elixir);

    private void SetStepBack(float share)
    {
        SetHolderSize(holderSize * float.Lerp(1, EarlierShare, share));
        trayHolder.AnchoredPosition = new(0, -Gap * holderSize * (1 - share));
        frame.SetAlpha(1 - share);
    }
}

/// <summary>A shelf of slots that shows one guess: bottles where it was right, shards where it was wrong.</summary>
public class UIMagicCauldronNonInteractableTray : Component, INeedsRect
{
    /// <summary>A pool; those beyond the stage's colours are switched off.</summary>
    protected List<UIMagicCauldronElixirTray> trays = [];
    protected UiRect trayHolder = null!;

    public virtual void SetData(IReadOnlyList<int> playerChoose, IReadOnlyList<int> result, MagicCauldronService service,
        IToolTipService toolTip)
    {
        Free();
        foreach (var (i, color) in playerChoose.Index())
        {
            var slot = trays.ShowNext();
            slot.Init(i, color, color == result[i], null, service, toolTip, isFirstTile: i == 0, isLastTile: i == playerChoose.Count - 1);
            slot.interactable = false;
        }
    }

    public void Free() => trays.Free();

    /// <summary>Tells the player about the slots, from left to right. A cancelled token ends it early, without throwing.</summary>
    public async Task SetNonInteractable(IReadOnlyList<int> playerChoose, IReadOnlyList<int> result, CancellationToken token)
    {
        try
        {
            for (var i = 0; i < playerChoose.Count && !token.IsCancellationRequested; i++)
            {
                trays[i].KeepColor(playerChoose[i]);
                await trays[i].SetNonInteractable(playerChoose[i] == result[i], token);
            }
        }
        catch (Exception error)
        {
            if (!token.IsCancellationRequested) Log.Exception(error, Name);
        }
    }

    public void HideElixir(int id) => trays[id].HideElixirImage();
    public void SetHolderSize(float size) => trayHolder.LocalScale = new(size);
    public UIMagicCauldronElixirTray GetTray(int index) => trays[index];
}
