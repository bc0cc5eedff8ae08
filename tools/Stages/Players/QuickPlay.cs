using Runtime.Extensions;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>Gets tests and tools through a level: as fast as the game's auto-play, but it digs for what the boxes want.</summary>
public static class QuickPlay
{
    /// <summary>
    /// A golden item or one that a box wants, else one that stands before such an item. Null while it waits, for a box to close or
    /// for a shelf to come into sight.
    /// </summary>
    public static GoodsItem? ChooseItemToTap(this GameDirector director)
    {
        var boxes = director.BoxesContainer.ActualPlayingBoxes;
        if (boxes.Exists(static box => box.AvailableSlotCount == 0)) return null;
        var entities = director.EntitiesManager;
        var free = entities.FrontLayerItems.FindAll(static item => item.IsFreeToTap);
        var choice = free.FindAll(item => item is GoldenItem || IsWanted(item));
        if (choice.Count == 0)
        {
            var hidden = entities.ActiveItems.Where(item => item.LayerNumber > 0 && free.Exists(front => front.Shelf == item.Shelf))
                .OrderByDescending(IsWanted).ThenBy(static item => item.DirariPoint).FirstOrDefault();
            choice = hidden == null ? free : free.FindAll(item => item.Shelf == hidden.Shelf);
        }
        return choice.FindAll(static item => item.CanBeTapped).GetRandomFromList();

        bool IsWanted(GoodsItem item) => boxes.Exists(box => box.ID == item.ID);
    }
}
