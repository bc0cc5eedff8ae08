using Runtime.Gameplay;

namespace Runtime.Manager;

/// <summary>
/// Knows at every moment which items are in play, how far the level is and how close the player is to losing, and
/// chooses colour and size of every new box by it.
/// </summary>
public sealed partial class GameDifficultyManager : BaseManager
{
    private const int NEAR_MISS_COUNT_INIT = 1;
    private const int levelProgressThresholdBaseFallingLevel = 5, LeastFallingThreshold = 6;

    /// <summary>In play: coloured and not yet gone with a box.</summary>
    private readonly List<GoodsItem> _activeGoodsItems = [];
    private readonly Queue<int> _nearMissCheckPoints = new();
    private ILevelDifficultConfigProvider _levelDifficultConfigProvider = new UnencryptedLevelDifficultConfigV2();
    private BaseDifficultConfig _currentProgressConfigInfo = new();
    private bool _isFallingLevel;
    private int _totalScrew;
    /// <summary>How often the player is still helped when one hole is left.</summary>
    private int _nearMissCount;
    private float _levelProgressThresholdAllowingPullingUpIcedItems, _levelProgressThresholdAllowingSpawningOrderedDirari;

    private static BoxesContainer Boxes => GameDirector.Instance.BoxesContainer;
    private static CacheHoles Cache => GameDirector.Instance.CacheHoles;

    /// <summary>The covered items on the board. They add and remove themselves.</summary>
    public List<GoodsItem> IcedItems { get; } = [];
    public List<GoodsItem> FoilItems { get; } = [];

    /// <summary>Items that are not in play yet.</summary>
    public int ScrewRemaining { get; private set; }
    public int ScrewSpawned => _totalScrew - ScrewRemaining;
    /// <summary>Items that went to a box.</summary>
    public int ScrewMoved { get; private set; }
    public int TotalScrew => _totalScrew;
    public bool IsAllScrewMoved => _activeGoodsItems.Count == 0;
    /// <summary>In percent.</summary>
    public float LevelProgress => ScrewMoved * 100f / Math.Max(1, _totalScrew);

    /// <summary>The name of the level's difficulty type.</summary>
    public string CurrentDifficultyName { get; private set; } = "";
    /// <summary>What the names of pictures end in that tell the difficulty: "-super", "-hard" or nothing.</summary>
    public string PictureEnding => DifficultyNames.Choose(CurrentDifficultyName, "", "-hard", "-super");
    public string CurrentDifficultyPoint => _currentProgressConfigInfo.TrackingString;

    /// <summary>Before the board is built: items register their covers while it is.</summary>
    public void InitLevelData()
    {
        orderedDirariIds.Clear();
        IcedItems.Clear();
        FoilItems.Clear();
    }

    /// <summary>After the board is built, before its first items come into play.</summary>
    public async Task SetLevelDataAsync()
    {
        _totalScrew = ScrewRemaining = GameDirector.Instance.EntitiesManager.GoodsItems.Count;
        ScrewMoved = _lastChosenColor = _lastChosenColorPoint = 0;
        _lastBoxPoint = 0;
        _isRescue = _isNearMiss = _canKill = false;
        _nearMissCount = NEAR_MISS_COUNT_INIT;
        _nearMissCheckPoints.Clear();
        _nearMissCheckPoints.Enqueue(Dice.Range(20, 70));

        var level = DataManager.Instance.DataCurrentLevel;
        var levels = LevelManager.Instance;
        _levelDifficultConfigProvider = await levels.GetLevelDifficultAsync(level);
        _currentProgressConfigInfo = _levelDifficultConfigProvider.GetCurrentConfigBase(0);
        _levelProgressThresholdAllowingPullingUpIcedItems = levels.GetLevelProgressThresholdAllowingPullingUpIcedItems() * 100;
        _levelProgressThresholdAllowingSpawningOrderedDirari = levels.GetLevelProgressThresholdAllowingSpawningOrderedDirari() * 100;
        CurrentDifficultyName = levels.GetLevelDifficultType(level);
        LiveStatsDisplay.Instance?.RegisterDifficultyManager(this);
    }

    public void SetFallingLevel(bool isFallingLevel) => _isFallingLevel = isFallingLevel;

    /// <summary>An item comes into play.</summary>
    public void GetAndSetItemColor(GoodsItem item)
    {
        _activeGoodsItems.Add(item);
        ScrewRemaining--;
    }

    public void HandleItemMoveOnBox(GoodsItem item)
    {
        ScrewMoved++;
        GameDirector.Instance.Reports.ItemMoved();
    }

    /// <summary>Reports when the level has come to the next stretch of its curve.</summary>
    private void TrackLevelProgressChange()
    {
        var now = _levelDifficultConfigProvider.GetCurrentConfigBase(LevelProgress);
        if (now.lppValue == _currentProgressConfigInfo.lppValue) return;
        _currentProgressConfigInfo = now;
        GameDirector.Instance.Reports.BreakpointReached(now.TrackingString);
    }

    public override void HandleItemCompleted(GoodsItem item) => _activeGoodsItems.Remove(item);

    /// <summary>Takes an item out of play without a box. The cart does not call it: what waits there still needs one.</summary>
    public void HandleItemMoveOnShoppingCart(GoodsItem item) => _activeGoodsItems.Remove(item);

    /// <summary>The level's pieces go back to their pools: none of them is in play any more.</summary>
    public override void HandleLevelDisposed()
    {
        _activeGoodsItems.Clear();
        IsChangingFood = false;
        EndVortex();
    }

    /// <summary>Somewhere in the middle of a level the player earns one more rescue.</summary>
    public void HandleAnyItemPicked()
    {
        if (!_nearMissCheckPoints.TryPeek(out var point) || LevelProgress < point) return;
        _nearMissCheckPoints.Dequeue();
        _nearMissCount++;
        Log.Info($"Near miss checkpoint reached: {LevelProgress}, current near miss count: {_nearMissCount}");
    }

    public void AddNearMissCount(int amount) => _nearMissCount = Math.Max(0, _nearMissCount + amount);
    public override void HandleLevelContinued() => _nearMissCount = Math.Max(1, _nearMissCount);

    /// <summary>The board shows falling columns up to this floor, so that no box asks for food that nobody sees.</summary>
    public int HighestFloorInSight => Math.Max(LeastFallingThreshold, DataManager.Instance.RemoteConfig.falling_level_threshold.value);

    /// <summary>Falling shelves above this floor are out of reach, and so are their items.</summary>
    public int LevelFallingThreshold => DataManager.Instance.RemoteConfig.enable_new_falling_lv_algo.value
        ? (int)(_levelDifficultConfigProvider.GetCurrentConfigV2(LevelProgress) + levelProgressThresholdBaseFallingLevel)
        : HighestFloorInSight;
}
