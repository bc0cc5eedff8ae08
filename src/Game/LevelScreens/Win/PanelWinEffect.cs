using System.Collections;

namespace Runtime.UI;

/// <summary>The celebration of a won level: the bear cheers and confetti flies. Nothing but its own end closes it.</summary>
public sealed partial class PanelWinEffect : AnimatedPanelController
{
    private const float BeforeConfetti = .7f, WithConfetti = 2;

    /// <summary>Called once when it has ended, and forgotten then.</summary>
    public event Action? OnAnimationFinish;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _confettis.SetActive(false);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_win_game);
        StartRoutine(WaitForAnimationAsync());
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Lock(true);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        Analytics.Tracker.LogScreen($"Win Level {DataManager.Instance.CurrentLevel - 1}");
    }

    private IEnumerator WaitForAnimationAsync()
    {
        yield return Pause.Seconds(BeforeConfetti);
        _confettis.SetActive(true);
        yield return Pause.Seconds(WithConfetti);
        Lock(false);
        Close();
        var finished = OnAnimationFinish;
        OnAnimationFinish = null;
        finished?.Invoke();
    }
}
