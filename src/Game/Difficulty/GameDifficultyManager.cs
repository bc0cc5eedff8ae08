using Dorvance.Extensions;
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
    /// <summary>How far a target may exceed the free holes when the player has no rescue left.</summary>
    private const float POINT_BUFFER = 1;
    /// <summary>How far the target may rise from one box to the next.</summary>
    private const float MAX_POINT_INCREASE = 2;
    private const float HighestTarget = 3;
    private const float RescueChancePerItem = .05f;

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

    private float _lastBoxPoint, _targetPoint;
    private int _lastChosenColor, _lastChosenColorPoint;
    private bool _isNearMiss, _canKill, _isRescue;

    private static BoxesContainer Boxes => GameDirector.Instance.BoxesContainer;
    private static CacheHoles Cache => GameDirector.Instance.CacheHoles;

    /// <summary>The covered items on the board. They add and remove themselves.</summary>
    public List<GoodsItem> IcedItems { get; } = [];
    public List<GoodsItem> FoilItems { get; } = [];

    /// <summary>Items that are not in play yet.</summary>
    public int ScrewRemaining { get; private set; }
    public int ScrewSpawned => _totalScrew - ScrewRemaining;
    /// <summary>Items that went to a box, or under the hammer.</summary>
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

    /// <summary>Counts an item that comes into play, and changes nothing about it.</summary>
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

    /// <summary>The level ends as a won one while food still waits for its boxes: it counts as served.</summary>
    public void ServeWhatWaits() => ScrewMoved = _totalScrew;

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

    // Chooses the colour of the next box. The level's curve says how hard it should be to fill; the colour whose items are about that far
    // away is taken, unless the player needs help.

    private static bool IsNewAlgorithm => DataManager.Instance.RemoteConfig.difficultAlgorithm.value.enableNewAlgorithm;

    /// <summary>The next box's colour; −1 when no item needs one.</summary>
    public int GetNextBoxColor()
    {
        PrepareForColorSelection();
        if (!IsNewAlgorithm && TryRescue() is { } rescue) return rescue;
        _lastBoxPoint = CalculateTargetPoint(IsNewAlgorithm, ActiveBoxes);
        var diagnostics = AnalyzeColorDifficulties(_lastBoxPoint).FindAll(static color => color.HoleNeed > 0);
        var chosen = IsNewAlgorithm ? ChooseByPredicates(diagnostics) : ChooseByDistance(diagnostics);
        if (chosen != null) _lastChosenColorPoint = chosen.ColorPoint;
        return _lastChosenColor = chosen?.ColorID ?? -1;
    }

    /// <summary>With one free hole left the next box is a rescue, as long as the player has a credit for it.</summary>
    private void PrepareForColorSelection()
    {
        _isNearMiss = Cache.FreeHolesCount == 1;
        _canKill = _nearMissCount < 1;
        _isRescue = _isNearMiss && !_canKill;
        if (_isRescue) _nearMissCount--;
    }

    /// <summary>The older way to help: the fuller the tray, the likelier a box for what waits there.</summary>
    private int? TryRescue()
    {
        if (ScrewRemaining <= 0) return null;
        if (Dice.Value >= RescueChancePerItem * Cache.LinkedHolesCount)
        {
            if (!DataManager.Instance.RemoteConfig.enable_spawn_rescue_box_after_booster.value
                || DataManager.Transitioned.SpawnRescueBoxCount < 1) return null;
            DataManager.Transitioned.SpawnRescueBoxCount--;
        }
        var color = Cache.GetMostColor(ActiveBoxColors);
        return color == -1 ? null : color;
    }

    /// <summary>Moves that the next box should cost, given what those in the row cost already.</summary>
    private float CalculateTargetPoint(bool useDomLogic, List<Box> activeBoxes)
    {
        var free = Cache.FreeHolesCount;
        var costs = activeBoxes.Select(box => ComputeDirariTypePoint(box.ID, LargestBox));
        var target = useDomLogic
            ? TargetByHoles(free, costs.Sum(cost => Math.Clamp(cost, 0, free)))
            : TargetByChance(costs.Sum());
        TrackLevelProgressChange();
        return target;
    }

    private float TargetByHoles(int free, int costOfBoxes)
    {
        _targetPoint = _levelDifficultConfigProvider.GetCurrentConfigV2(LevelProgress) * Math.Max(free, 1) - costOfBoxes;
        if (_isRescue) return 0;
        var target = Math.Min(Math.Max(0, _targetPoint), free + (_canKill ? POINT_BUFFER : 0));
        return Math.Clamp(Math.Min(target, _lastBoxPoint + MAX_POINT_INCREASE), 0, HighestTarget);
    }

    private float TargetByChance(int costOfBoxes)
    {
        var (least, most) = _levelDifficultConfigProvider.GetCurrentConfigV1(LevelProgress);
        _targetPoint = Dice.Range(least, most + 1);
        return Math.Max(least, Math.Max(0, Math.Min(_targetPoint - costOfBoxes, most)));
    }

    /// <summary>Every colour within reach, in the order in which they came into play.</summary>
    public List<ColorDifficultyDiagnostic> AnalyzeColorDifficulties(float targetPoint) =>
    [
        .. ItemColorDicts.Select(color => new ColorDifficultyDiagnostic(
            color.Key, color.Value, GetHoleNeedForBox(color.Key), ComputeDirariTypePoint(color.Key, LargestBox),
            targetPoint, Cache.FreeHolesCount)),
    ];

    /// <summary>Picks by predicates of rising importance: while no colour satisfies them all, the first is dropped.</summary>
    private ColorDifficultyDiagnostic? ChooseByPredicates(List<ColorDifficultyDiagnostic> diagnostics)
    {
        var level = GameDirector.Instance.LevelLoader.CurrentLevelInfo;
        var mostWaiting = Cache.GetMostColor();
        var waiting = Cache.ItemsInCache;
        var ordered = GameDirector.Instance.EntitiesManager.OrderedDirariIDs;
        var blockingIce = NonMechanicsDirariTypesBlockingIcedItems;
        var pullsUpIce = level.hasIcedItems && LevelProgress <= _levelProgressThresholdAllowingPullingUpIcedItems;
        var wantsOrdered = level.hasOrderedDirariShelves && LevelProgress >= _levelProgressThresholdAllowingSpawningOrderedDirari;
        var mayBeIced = !level.hasIcedItems || CountActiveBoxesHavingItemBlockedByIce() == 0;

        return diagnostics.GetRandomFromListWithProrityPredicates(out _,
            c => !_isRescue || c.ColorID == mostWaiting,
            c => !_isRescue || waiting.Exists(item => item.ID == c.ColorID),
            c => !level.hasOrderedDirariShelves || wantsOrdered && ordered.Contains(c.ColorID),
            c => !level.hasIcedItems || pullsUpIce && blockingIce.Contains(c.ColorID) && c.ColorPoint < 3,
            c => !level.hasFoilItems || IsDirariTypeHasAnyFoilItemsOnLayers(c.ColorID, 1),
            c => c.ColorPointDelta == 0,
            c => c.ColorPointDelta <= 0,
            c => c.ColorPointDeltaAbs <= 1,
            c => c.ColorPointDelta <= 1,
            c => mayBeIced || !IsDirariTypeBlockedByIce(c.ColorID),
            c => c.ColorPointDeltaAbs <= 2,
            c => c.HoleNeed > 2,
            c => c.ColorPointDelta <= 2,
            c => !IsActiveBoxesContainColor(c.ColorID),
            c => c.HoleNeed > 1);
    }

    /// <summary>The colour closest to the target that has no box yet. When all have one, the id closest to the target.</summary>
    private ColorDifficultyDiagnostic? ChooseByDistance(List<ColorDifficultyDiagnostic> diagnostics) =>
        diagnostics.Where(c => !IsActiveBoxesContainColor(c.ColorID)).MinBy(static c => c.ColorPointDeltaAbs)
        ?? diagnostics.MinBy(static c => Math.Abs(c.ColorID - c.Target));

    // How many moves away a colour is.

    /// <summary>Items in play of a colour that can be reached, in the order in which they came into play.</summary>
    public List<GoodsItem> GetMatchingItems(int dirariType)
    {
        var highest = LevelFallingThreshold;
        return _activeGoodsItems.FindAll(item => item.IsAlive() && item.ID == dirariType
            && item.Shelf is { IsLocked: false } shelf && shelf.CurrentFloor <= highest);
    }

    /// <summary>
    /// The same items, the nearest first: those in the tray or in a box, which cost nothing. In falling levels only the floor counts.
    /// </summary>
    private List<GoodsItem> GetMatchingItemsByReach(int dirariType)
    {
        var matching = GetMatchingItems(dirariType);
        return _isFallingLevel
            ? [.. matching.OrderBy(static item => item.Shelf!.CurrentFloor)]
            : [.. matching.OrderBy(static item => item.DirariPoint).ThenBy(static item => item.LayerNumber)];
    }

    /// <summary>Roughly the moves that it takes until the next few items of a colour can be tapped.</summary>
    /// <remarks>A chain lock adds nothing: its shelf is locked, so its items do not match.</remarks>
    public int ComputeDirariTypePoint(int dirariType, int maxNumOfItems)
    {
        var holes = ActiveBoxColorsAndAmount;
        var considered = GetMatchingItemsByReach(dirariType).Take(maxNumOfItems).ToList();
        var blockers = new List<GoodsItem>();
        var cost = 0;
        foreach (var item in considered)
        {
            foreach (var blocker in item.BlockingItems)
                if (blocker.IsAlive() && blocker.ID != -1 && !blockers.Contains(blocker) && IsInTheWay(blocker)) blockers.Add(blocker);
            cost += Math.Max(0, 2 * item.LayerNumber - 2) + item.IcePoint;
        }
        foreach (var blocker in blockers)
            cost += (blocker.ID != dirariType && holes.GetValueOrDefault(blocker.ID) < 1 ? 1 : 0) + blocker.IcePoint;
        return cost;

        // A bare item of this colour is wanted anyway, and one that an open box takes costs a hole instead of a move.
        bool IsInTheWay(GoodsItem blocker)
        {
            if (blocker.HasMechanic) return true;
            if (blocker.ID == dirariType) return false;
            if (holes.GetValueOrDefault(blocker.ID) < 1) return true;
            holes[blocker.ID]--;
            return false;
        }
    }
}

/// <summary>What speaks for and against a colour as the next box's.</summary>
/// <param name="ColorID">The colour.</param>
/// <param name="ActiveCount">Its items within reach.</param>
/// <param name="HoleNeed">Holes that its box would have.</param>
/// <param name="ColorPoint">Moves that it takes to fill them.</param>
/// <param name="Target">Moves that it should take.</param>
/// <param name="FreeHoles">Room in the tray for what is in the way.</param>
public sealed record ColorDifficultyDiagnostic(int ColorID, int ActiveCount, int HoleNeed, int ColorPoint, float Target, int FreeHoles)
{
    /// <summary>How much harder than wanted it would be.</summary>
    public float ColorPointDelta => ColorPoint - Target;
    public float ColorPointDeltaAbs => Math.Abs(ColorPointDelta);

    public IEnumerable<ColorProblemType> Problems
    {
        get
        {
            if (HoleNeed < 3) yield return ColorProblemType.HoleNeedLessThan3;
            if (ColorPoint > Target) yield return ColorProblemType.PointHigherThanTarget;
            if (ColorPoint >= FreeHoles) yield return ColorProblemType.WillLoseGame;
        }
    }
}

/// <summary>What is wrong with a colour; the larger, the worse.</summary>
public enum ColorProblemType { HoleNeedLessThan3 = 1, PointHigherThanTarget = 5, WillLoseGame = 10 }
