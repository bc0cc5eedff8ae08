using Runtime.Extensions;

namespace Flintwick.UiKit;

/// <summary>Plays all <see cref="TweenAnimation"/> components of its object as one animation.</summary>
public sealed class KTweenManager : Component
{
    private string _tweenId = "";
    private TweenAnimation[]? _tweens;
    private TweenAnimation? _longestTween;
    private bool _isPlaying;

    private IEnumerable<TweenAnimation> Managed => _tweens!.Where(tween => tween.id == _tweenId);

    /// <summary>Takes over the active tweens that have a duration: each then plays once, in real time, when asked.</summary>
    public void InitTween(string id)
    {
        _tweenId = id;
        _tweens = [.. Owner.Components.OfType<TweenAnimation>()];
        var playable = Array.FindAll(_tweens, static tween => tween.isActive && tween.duration > 0);
        foreach (var tween in playable)
        {
            tween.KillTween();
            tween.autoGenerate = false;
            tween.autoPlay = false;
            tween.autoKill = false;
            tween.isIndependentUpdate = true;
            tween.loops = 1;
            tween.id = id;
        }
        _longestTween = playable.ElementWithMax(static tween => tween.delay + tween.duration);
        _longestTween?.onComplete = OnPlayComplete;
    }

    /// <summary>Restarts all tweens and completes when the longest has. Completes at once when there is none to play.</summary>
    public async Task Play()
    {
        if (_longestTween == null) return;
        _isPlaying = true;
        foreach (var tween in Managed)
        {
            tween.CreateTween();
            tween.Tween?.Restart();
        }
        await Frames.Until(() => !_isPlaying, Owner.DestroyToken);
    }

    /// <summary>Pauses all tweens. Throws before <see cref="InitTween"/>.</summary>
    public void StopAllTween()
    {
        foreach (var tween in Managed) tween.Tween?.Pause();
    }

    private void OnPlayComplete() => _isPlaying = false;
}
