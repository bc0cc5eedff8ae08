using Runtime.Extensions;
using Runtime.Gameplay;
using Runtime.Manager.Pool;

namespace Runtime.Manager;

/// <summary>Makes every piece of the board and remembers those of the running level.</summary>
public sealed class EntitiesManager : BaseManager
{
    private const int RANDOM_SEED = 1000;

    /// <summary>In the order in which they were made; empty ones that went back stay in it.</summary>
    public List<Shelf> Shelves { get; } = [];
    public List<GoodsItem> GoodsItems { get; } = [];
    public List<GoldenItem> GoldenItems { get; } = [];
    /// <summary>Food or golden items still stand on the board, in whatever row.</summary>
    public bool HasItemsOnShelves =>
        GoodsItems.Concat(GoldenItems).Any(static item => item is { State: eScrewState.InShelf, Shelf: not null });
    /// <summary>Golden items that were picked and have yet to reach their counter.</summary>
    public int GoldenItemsInFlight => GoldenItems.Count(static item => item.State == eScrewState.Moving);
    /// <summary>The picture that this level gives each colour.</summary>
    public Dictionary<int, Sprite> CurrentSpriteConfigDictionary { get; } = [];

    /// <summary>Items on their shelves that are in play.</summary>
    public List<GoodsItem> ActiveItems =>
        GoodsItems.FindAll(static item => item is { ID: >= 1, State: eScrewState.InShelf, HasGeneratedColor: true });
    public List<GoodsItem> FrontLayerItems =>
        [.. ShelvesInReach.SelectMany(static s => s.FrontLayerItems).Where(static i => i.State == eScrewState.InShelf)];
    public List<GoodsItem> BackLayerItems =>
        [.. ShelvesInReach.SelectMany(static s => s.BackLayerItems).Where(static i => i.State == eScrewState.InShelf)];

    /// <summary>Colours that covered shelves wait for.</summary>
    public List<int> OrderedDirariIDs =>
        [.. Shelves.OfType<NormalShelf>().Where(static s => s.ShelfMechanicType == eShelfMechanicType.RequiredDirari)
            .Select(static s => s.OrderedDirariID)];

    private IEnumerable<Shelf> ShelvesInReach
    {
        get
        {
            var highest = GameDirector.Instance.GameDifficultyManager.LevelFallingThreshold;
            return Shelves.Where(shelf => !shelf.IsEmpty && shelf.CurrentFloor <= highest);
        }
    }

    /// <summary>Any front item of a colour, or null.</summary>
    public GoodsItem? GetHighestItem(int color) =>
        Shelves.SelectMany(static s => s.FrontLayerItems).Where(i => i.State == eScrewState.InShelf && i.ID == color)
            .ToList().GetRandomFromList();

    /// <summary>The colour of any item that comes forward next on a common grill; −1 without one.</summary>
    public int GetHighestItemID() =>
        Shelves.OfType<NormalShelf>().SelectMany(static s => s.Top3ItemsInQueue).Where(static i => i.State == eScrewState.InShelf)
            .ToList().GetRandomFromList()?.ID ?? -1;

    public Task<NormalShelf> CreateNormalShelf(SceneObject parent) =>
        Create<Shelf, NormalShelf>(Constant.GetShelfAddressableId(ShelfType.Normal), parent, Shelves);
    public Task<NormalMovingShelf> CreateNormalMovingShelf(SceneObject parent) =>
        Create<Shelf, NormalMovingShelf>(Constant.GetShelfAddressableId(ShelfType.NormalMove), parent, Shelves);
    public Task<SingleShelf> CreateSingleShelf(SceneObject parent) =>
        Create<Shelf, SingleShelf>(Constant.GetShelfAddressableId(ShelfType.Single), parent, Shelves);
    public Task<SingleMovingShelf> CreateSingleMovingShelf(SceneObject parent) =>
        Create<Shelf, SingleMovingShelf>(Constant.GetShelfAddressableId(ShelfType.SingleMove), parent, Shelves);
    public Task<GoldenItem> CreateGoldenItem(SceneObject parent) =>
        Create<GoldenItem, GoldenItem>(Constant.ADDRESSABLE_ID_GOLDEN_ITEM, parent, GoldenItems);
    /// <summary>An item for show that the level does not count. The caller disposes it.</summary>
    public Task<GoodsItem> CreateFakeGoodsItem(SceneObject parent) =>
        Create<GoodsItem, GoodsItem>(Constant.ADDRESSABLE_ID_GOODS_ITEM, parent, register: []);
    public Task<GoodsItem> CreateGoodsItem(SceneObject parent) =>
        Create<GoodsItem, GoodsItem>(Constant.ADDRESSABLE_ID_GOODS_ITEM, parent, GoodsItems);

    public async Task<Box> CreateSpriteBox(int size, SceneObject parent, CancellationToken token) =>
        (await CreateSceneObject(Constant.GetSpriteBoxAddressableId(size), parent, token)).Get<Box>()!;

    /// <summary>The kind that counts down in numbers.</summary>
    public async Task<Box> CreateBox(int size, SceneObject parent, CancellationToken token) =>
        (await CreateSceneObject(Constant.GetNumberBoxAddressableId(size), parent, token)).Get<Box>()!;

    private async Task<T> Create<TBase, T>(string id, SceneObject parent, List<TBase> register) where T : class, TBase
    {
        var made = (await CreateSceneObject(id, parent, GameFlowCancellationToken)).Get<T>()!;
        register.Add(made);
        return made;
    }

    public async Task<SceneObject> CreateSceneObject(string id, SceneObject parent, CancellationToken token, int initialPoolSize = 1)
    {
        var made = await PoolManager.Instance.GetForLevel(id, token, initialPoolSize);
        made.SetActive(true);
        made.SetParent(parent);
        return made;
    }

    /// <summary>Chooses the level's pictures: the same ones whenever the same player level is played.</summary>
    public void GetNewSpritesForEachID(IEnumerable<int> uniqueItemIdList)
    {
        Dice.Seed(DataManager.Instance.PlayerData.level + RANDOM_SEED);
        CurrentSpriteConfigDictionary.Clear();
        foreach (var id in uniqueItemIdList)
            if (ItemSpriteManager.GetSpriteWithID(id, CurrentSpriteConfigDictionary.Values) is { } sprite)
                CurrentSpriteConfigDictionary[id] = sprite;
    }

    public override void HandleItemCompleted(GoodsItem item) => GoodsItems.Remove(item);

    public override void HandleLevelDisposed()
    {
        FallingNormalShelfColumns.Clear();
        // Items of hidden layers are inactive, and must return to the pool all the same.
        foreach (var item in GoodsItems) item.Dispose();
        foreach (var item in GoldenItems) item.Dispose();
        foreach (var shelf in Shelves) shelf.Dispose();
        GoodsItems.Clear();
        GoldenItems.Clear();
        Shelves.Clear();
    }

    // The columns of a falling level.

    /// <summary>The shelves of each column that are not cleared yet, highest first, by the column's local x.</summary>
    public Dictionary<float, List<NormalShelf>> FallingNormalShelfColumns { get; } = [];

    public void RegisterFallingShelves(Dictionary<float, List<NormalShelf>> fallingColumnsDictionary)
    {
        FallingNormalShelfColumns.Clear();
        foreach (var (x, shelves) in fallingColumnsDictionary)
        {
            var column = shelves.OrderByDescending(static shelf => shelf.Transform.LocalPosition.Y).ToList();
            for (var i = 0; i < column.Count; i++) column[i].RegisterFallingShelf(column.Count - 1 - i, HandleShelvesFalling);
            FallingNormalShelfColumns[x] = column;
        }
    }

    /// <summary>Every shelf above a cleared one drops by one place.</summary>
    public void HandleShelvesFalling(NormalShelf clearedShelf)
    {
        clearedShelf.OnShelfClearInFallingLevel -= HandleShelvesFalling;
        if (FallingNormalShelfColumns.Values.FirstOrDefault(shelves => shelves.Contains(clearedShelf)) is not { } column) return;
        var cleared = column.IndexOf(clearedShelf);
        for (var i = 0; i < cleared; i++) column[i].FallDown(column[i + 1]);
        column.RemoveAt(cleared);
    }
}
