using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

/// <summary>
/// Puts the golden items of one level on the board: those that the record draws, then more on vacant spots, up to the
/// collection's amount. It places none while the collection is locked.
/// </summary>
internal sealed class GoldenItemPlacement(EntitiesManager entitiesManager, SceneObject parent)
{
    private const int AnySpot = -1, VisibleLayers = 2;

    private readonly bool isUnlocked = DataManager.Instance.IsCollectionUnlocked;
    private readonly HashSet<int> layersWithDrawnItem = [];
    /// <summary>The loader goes layer by layer, so the front layers come first.</summary>
    private readonly List<(Shelf Shelf, int Layer)> layersWithVacantSpot = [];
    private int precreatedGoldenItems;

    public void NoteVacantSpot(Shelf shelf, int layer)
    {
        if (!layersWithVacantSpot.Contains((shelf, layer))) layersWithVacantSpot.Add((shelf, layer));
    }

    public async Task PlaceDrawnItem(Shelf shelf, int layer, int spot)
    {
        if (!isUnlocked) return;
        layersWithDrawnItem.Add(layer);
        await Place(shelf, layer, spot);
    }

    /// <summary>One in the front row and one behind it, so that players see them; the rest spread from front to back.</summary>
    public async Task FillVacantSpots()
    {
        if (!isUnlocked) return;
        for (var layer = 0; layer < VisibleLayers; layer++)
        {
            var first = layersWithVacantSpot.FindIndex(vacant => vacant.Layer == layer);
            var count = layersWithVacantSpot.Count(vacant => vacant.Layer == layer);
            if (count > 0 && !layersWithDrawnItem.Contains(layer)) await Fill(first + Dice.Range(0, count));
        }

        var data = DataManager.Instance;
        var spawnAmount = data.RemoteConfig.live_ops_operation.value.collection.GetSpawnAmount(data.PlayerData.level);
        var missing = Math.Min(layersWithVacantSpot.Count, spawnAmount - precreatedGoldenItems);
        for (var i = 0; i < missing; i++)
        {
            var slice = layersWithVacantSpot.Count / (float)missing;
            var from = (int)(slice * i);
            var to = (int)(slice * (i + 1));
            await Fill(to > from ? Dice.Range(from, to) : from);
        }
    }

    private Task Fill(int index)
    {
        var (shelf, layer) = layersWithVacantSpot[index];
        layersWithVacantSpot.RemoveAt(index);
        return Place(shelf, layer, AnySpot);
    }

    private async Task Place(Shelf shelf, int layer, int spot)
    {
        precreatedGoldenItems++;
        var item = await entitiesManager.CreateGoldenItem(parent);
        item.Owner.SetActive(false);
        shelf.AddItemToLayer(item, layer, spot);
    }
}
