using Runtime.Gameplay;
using Stages;

namespace GameTests;

/// <summary>Plays sketched boards at a level whose difficulty has orders, ice and foil.</summary>
public abstract class MechanicSession : BoardSession
{
    protected const int Level = 19;

    protected static List<Shelf> Shelves => Director.EntitiesManager.Shelves;

    /// <summary>Returns when the boxes stand.</summary>
    protected void OpenSketch(params string[] lines)
    {
        if (Runtime.Gameplay.Manager.GameDirector.Current == null) OpenLevel(Level);
        Director.ReplaceLevel(SketchBook.Sketch(lines).Build());
        App.Step();
        Player.WaitForBoard();
        App.Run(1.5f);
    }

    /// <summary>Picks the front row of a shelf, all in one frame.</summary>
    protected static void PickRow(Shelf shelf)
    {
        foreach (var item in shelf.FrontLayerItems) item.OnPointerClick(new());
    }

    /// <summary>Takes an item off its shelf the way the magnet does, without a box for it.</summary>
    protected static void Pull(GoodsItem item)
    {
        item.Shelf!.PrepareItemForDeparture(item);
        item.ForceMoveHole(Director.CacheHoles.GetFreeHole(item.Position)!).Forget();
    }
}
