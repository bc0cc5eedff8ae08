namespace Runtime.Gameplay;

// The tray on a belt: its holes travel without end.
public sealed partial class CacheHoles
{
    private float _splineStartOffset;
    private bool _isConveyorPaused;

    /// <summary>The belts in the order of their layout modes.</summary>
    public required Belt[] SplineContainer { get; init; }
    /// <summary>The distance between holes as a share of the belt; 0 or less spreads them evenly.</summary>
    public float SplineSampleRate { get; set; }
    /// <summary>Turns of the belt in a second.</summary>
    public float ConveyorSpeed { get; set; } = .05f;

    public required Transform[] arrows { get; init; }
    /// <summary>Hide the ends of the half loop.</summary>
    public required SceneObject[] cacheMasks { get; init; }
    public required WorldText cacheProgressText { get; init; }
    public SpriteRenderer[] redWarningConveyorBeltImages => field ??= [.. SplineContainer.Select(static belt => belt.Warning)];

    /// <summary>Null while the holes lie in a plain row.</summary>
    private Belt? CurrentBelt => IsOnBelt ? SplineContainer[(int)CurrentLayoutMode - 1] : null;
    private bool IsOnBelt => CurrentLayoutMode != CacheLayoutMode.DirariDefault;

    /// <summary>Shows how many holes are taken: on a belt they cannot be counted at a glance.</summary>
    public void UpdateCacheProgress()
    {
        if (IsOnBelt) cacheProgressText.Text = $"{OccupiedHolesCount}/{_activeHoleAmount}";
    }

    protected override void OnLateFrame()
    {
        if (!IsOnBelt) return;
        if (!_isConveyorPaused) _splineStartOffset = Wrap(_splineStartOffset + ConveyorSpeed * Time.Delta);
        RepositionOnSpline(); // also in a pause: a hole's spring would move it off the belt
    }

    private void RepositionOnSpline()
    {
        RepositionHolesOnSpline(_activeHoleAmount);
        RepositionArrowsOnSpline();
        CurrentBelt!.RepositionSlats(_splineStartOffset);
    }

    private void RepositionHolesOnSpline(int activeAmount)
    {
        for (var i = 0; i < _holes.Length; i++)
            if (!_holes[i].IsLocked) _holes[i].RideTo(CurrentBelt!, ShareOf(i, activeAmount));
    }

    /// <summary>One arrow rides half a step ahead of each open hole, where none can cover it.</summary>
    private void RepositionArrowsOnSpline()
    {
        for (var i = 0; i < arrows.Length; i++)
        {
            arrows[i].Owner.SetActive(i < _activeHoleAmount);
            CurrentBelt!.Lay(arrows[i], ShareOf(i + .5f, _activeHoleAmount));
        }
    }

    /// <summary>How far along the belt one of so many holes is.</summary>
    private float ShareOf(float index, int count)
    {
        var step = SplineSampleRate > 0 ? SplineSampleRate : 1f / Math.Max(1, count);
        return Wrap(step * index + _splineStartOffset);
    }

    private static float Wrap(float share) => share - MathF.Floor(share);
}
