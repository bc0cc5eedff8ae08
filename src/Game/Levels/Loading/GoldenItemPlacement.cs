using LiveOps.Data;
using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

/// <summary>
/// Puts the golden items of one level on the board: those that the record draws, then more on vacant spots, up to the
/// collection's amount. It places none while the collection is locked.
/// </summary>
internal sealed class GoldenItemPlacement(EntitiesManager entities, SceneObject parent)
{
    private const int AnySpot = -1, VisibleLayers = 2;

    private readonly bool _isUnlocked = DataManager.Instance.IsCollectionUnlocked;
    private readonly HashSet<int> _layersWithDrawnItem = [];
    /// <summary>The loader goes layer by layer, so the front layers come first.</summary>
    private readonly List<(Shelf Shelf, int Layer)> _layersWithVacantSpot = [];
    private int _precreatedGoldenItems;

    public void NoteVacantSpot(Shelf shelf, int layer)
    {
        if (!_layersWithVacantSpot.Contains((shelf, layer))) _layersWithVacantSpot.Add((shelf, layer));
    }

    public async Task PlaceDrawnItem(Shelf shelf, int layer, int spot)
    {
        if (!_isUnlocked) return;
        _layersWithDrawnItem.Add(layer);
        await Place(shelf, layer, spot);
    }

    /// <summary>One in the front row and one behind it, so that players see them; the rest spread from front to back.</summary>
    public async Task FillVacantSpots()
    {
        if (!_isUnlocked) return;
        for (var layer = 0; layer < VisibleLayers; layer++)
        {
            var first = _layersWithVacantSpot.FindIndex(vacant => vacant.Layer == layer);
            var count = _layersWithVacantSpot.Count(vacant => vacant.Layer == layer);
            if (count > 0 && !_layersWithDrawnItem.Contains(layer)) await Fill(first + Dice.Range(0, count));
        }

        var data = DataManager.Instance;
        var spawnAmount = data.RemoteConfig.live_ops_operation.value.collection.GetSpawnAmount(data.PlayerData.level);
        var missing = Math.Min(_layersWithVacantSpot.Count, spawnAmount - _precreatedGoldenItems);
        for (var i = 0; i < missing; i++)
        {
            var slice = _layersWithVacantSpot.Count / (float)missing;
            var from = (int)(slice * i);
            var to = (int)(slice * (i + 1));
            await Fill(to > from ? Dice.Range(from, to) : from);
        }
    }

    private Task Fill(int index)
    {
        var (shelf, layer) = _layersWithVacantSpot[index];
        _layersWithVacantSpot.RemoveAt(index);
        return Place(shelf, layer, AnySpot);
    }

    private async Task Place(Shelf shelf, int layer, int spot)
    {
        _precreatedGoldenItems++;
        var item = await entities.CreateGoldenItem(parent);
        item.Owner.SetActive(false);
        shelf.AddItemToLayer(item, layer, spot);
    }
}
