namespace Runtime.Gameplay;

// The warning that the tray is nearly full: its last free hole flashes, and a belt pulses red.
public sealed partial class CacheHoles
{
    private const float WarningAlpha = .65f, WarningPulse = .8f;

    private bool _isWarningPlaying;
    private Tween? _warningConveyorBeltSequence;

    /// <summary>The red light of the present belt; null in a plain tray.</summary>
    public SpriteRenderer? WarningLight => IsOnBelt ? redWarningConveyorBeltImages[(int)CurrentLayoutMode - 1] : null;

    /// <summary>Begins when a landing leaves one free hole, or none. That hole flashes on when it is taken.</summary>
    private void WarnWhenNearlyFull()
    {
        if (_isWarningPlaying || FreeHolesCount > 1) return;
        _isWarningPlaying = true;
        GetFreeHole()?.FlashWarning();
        if (WarningLight is not { } light) return;
        light.Owner.SetActive(true);
        light.Color = Color.White.WithAlpha(0);
        _warningConveyorBeltSequence = light.TweenFade(WarningAlpha, WarningPulse).SetLoops(-1, backAndForth: true);
    }

    private void StopWarningWhenThereIsRoom()
    {
        if (_isWarningPlaying && FreeHolesCount > 1) StopAllWarningAnimations();
    }

    private void StopAllWarningAnimations()
    {
        _isWarningPlaying = false;
        foreach (var hole in _holes) hole.StopFlashWarning();
        _warningConveyorBeltSequence?.Kill();
        _warningConveyorBeltSequence = null;
        WarningLight?.Owner.SetActive(false);
    }
}
