namespace Orlexia.MagicCauldron;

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
