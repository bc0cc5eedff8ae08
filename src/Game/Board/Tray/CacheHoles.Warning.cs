namespace Runtime.Gameplay;

// The warning that the tray is nearly full: the last hole flashes, and the whole tray or belt pulses red.
public sealed partial class CacheHoles
{
    private const float WarningAlpha = .65f, WarningPulse = .8f, AlarmPulse = .22f, LeastRed = .6f;

    private bool _isWarningPlaying, _isAlarmPlaying;
    private CacheHole? _flashingHole;
    private Tween? _warningConveyorBeltSequence;

    /// <summary>The plain tray in red. It lies over the other, and never quite goes out.</summary>
    public required SpriteRenderer RedWarningTrayImage { get; init; }

    /// <summary>The red light of the present layout.</summary>
    public SpriteRenderer WarningLight => IsOnBelt ? redWarningConveyorBeltImages[(int)CurrentLayoutMode - 1] : RedWarningTrayImage;

    /// <summary>Runs whenever a hole is taken, freed or opened.</summary>
    private void RefreshWarning()
    {
        var free = FreeHolesCount;
        if (free > 1)
        {
            if (_isWarningPlaying) StopAllWarningAnimations();
            return;
        }
        if (free == 1) Flash(Array.Find(_holes, static hole => !hole.IsLocked && !hole.IsLinked)!);

        // A tray is not full while a box takes one of its items.
        var isFull = free == 0 && !Array.Exists(_holes, static hole => hole.LinkingItem is { IsMoveableToBox: true });
        if (_isWarningPlaying && isFull == _isAlarmPlaying) return;
        _isWarningPlaying = true;
        _isAlarmPlaying = isFull;
        Pulse(isFull || !IsOnBelt ? 1 : WarningAlpha, isFull ? AlarmPulse : WarningPulse);
        if (!isFull) return;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_pick_food_fail);
        Manager.GameCamera.Instance?.Shake();
    }

    private void Flash(CacheHole hole)
    {
        if (hole == _flashingHole) return;
        _flashingHole?.StopFlashWarning();
        _flashingHole = hole;
        hole.FlashWarning();
    }

    private void Pulse(float alpha, float seconds)
    {
        _warningConveyorBeltSequence?.Kill();
        WarningLight.Owner.SetActive(true);
        WarningLight.Color = Color.White.WithAlpha(IsOnBelt ? 0 : LeastRed);
        _warningConveyorBeltSequence = WarningLight.TweenFade(alpha, seconds).SetEase(Ease.InOutSine).SetLoops(-1, backAndForth: true);
    }

    private void StopAllWarningAnimations()
    {
        _isWarningPlaying = _isAlarmPlaying = false;
        _flashingHole = null;
        foreach (var hole in _holes) hole.StopFlashWarning();
        _warningConveyorBeltSequence?.Kill();
        _warningConveyorBeltSequence = null;
        WarningLight.Owner.SetActive(false);
    }
}
