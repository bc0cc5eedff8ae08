using Dorvance.Extensions;
using Runtime.Gameplay;

namespace Runtime.Manager;

/// <summary>
/// Chooses the colour of the next box. The level's curve says how hard it should be to fill; the colour whose items are
/// about that far away is taken, unless the player needs help.
/// </summary>
public sealed partial class GameDifficultyManager
{
    /// <summary>How far a target may exceed the free holes when the player has no rescue left.</summary>
    private const float POINT_BUFFER = 1;
    /// <summary>How far the target may rise from one box to the next.</summary>
    private const float MAX_POINT_INCREASE = 2;
    private const float HighestTarget = 3;
    private const float RescueChancePerItem = .05f;

    private float _lastBoxPoint, _targetPoint;
    private int _lastChosenColor, _lastChosenColorPoint;
    private bool _isNearMiss, _canKill, _isRescue;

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
}
