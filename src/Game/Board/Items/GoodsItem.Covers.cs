/*
 * Keeps an item's ice and foil as flags in GoodMechanicType. Setup sets a flag and enters the item
 * in the matching list of the GameDifficultyManager; losing the cover undoes both. Ice goes by
 * hits as boxes close, or at once when the hammer or magnet takes the item; foil tears when the
 * item steps to the front or is taken.
 */
namespace Runtime.Gameplay;

public partial class GoodsItem
{
    public required IceOnDirari iceOnDirari { get; init; }
    public required FoilOnDirari foilOnDirari { get; init; }

    public eGoodMechanicType GoodMechanicType { get; private set; }
    public bool HasMechanic => GoodMechanicType != eGoodMechanicType.None;
    /// <summary>True while ice keeps the item from being tapped.</summary>
    public bool IsIced => (GoodMechanicType & eGoodMechanicType.Ice) != 0;
    public bool IsLocked => IsIced;
    /// <summary>Foil hides which food it is.</summary>
    public bool IsFoiled => (GoodMechanicType & eGoodMechanicType.Foil) != 0;

    public int IcePoint => IsIced ? 3 * iceOnDirari.IceHitRemaining : 0;

    /// <summary>How far it is from being tapped: its ice, and what stands before it in other colours or under ice.</summary>
    public int DirariPoint
    {
        get
        {
            var points = IcePoint;
            // Two hits left on its own ice give 6; a blocker of another colour with one hit left
            // adds 1 + 3, making 10. Blockers with ID -1 add nothing.
            foreach (var item in _blockingItems)
                if (item.ID != -1) points += (item.ID != ID ? 1 : 0) + item.IcePoint;
            return points;
        }
    }

    public void SetupIceMechanic()
    {
        GameDirector.Instance.GameDifficultyManager.IcedItems.Add(this);
        GoodMechanicType = GoodMechanicType.AddMechanic(eGoodMechanicType.Ice);
        iceOnDirari.Setup();
    }

    public void SetupFoilMechanic()
    {
        GameDirector.Instance.GameDifficultyManager.FoilItems.Add(this);
        GoodMechanicType = GoodMechanicType.AddMechanic(eGoodMechanicType.Foil);
        foilOnDirari.Setup();
    }

    /// <summary>Each closing box cracks the ice of front items.</summary>
    private void OnAnyBoxCompleted(int idx)
    {
        // OnHit comes last, so ice behind the front row loses no hits.
        if (IsIced && LayerNumber == 0 && iceOnDirari.OnHit()) LoseIce();
    }

    public void BreakIceImmediately()
    {
        if (!IsIced) return;
        iceOnDirari.BreakIceImmediately();
        LoseIce();
    }

    private void LoseIce()
    {
        GoodMechanicType = GoodMechanicType.RemoveMechanic(eGoodMechanicType.Ice);
        GameDirector.Instance.GameDifficultyManager.IcedItems.Remove(this);
    }

    /// <summary>
    /// Stepping forward and a tap may both call this; the flag lets the foil tear once.
    /// </summary>
    public void CheckToTearFoil()
    {
        if (!IsFoiled) return;
        GameDirector.Instance.GameDifficultyManager.FoilItems.Remove(this);
        foilOnDirari.Deactivate(withAnim: true);
        GoodMechanicType = GoodMechanicType.RemoveMechanic(eGoodMechanicType.Foil);
    }

    public void DisableMechanics()
    {
        GoodMechanicType = eGoodMechanicType.None;
        iceOnDirari.Dispose();
        foilOnDirari.Dispose();
    }
}
