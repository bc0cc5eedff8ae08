using Desktop.Services;
using Engine;
using Pexa;

namespace Desktop.Ads;

/// <summary>
/// An advertisement over the whole window. Videos pay when their time is over; both kinds can be closed at any moment.
/// </summary>
public sealed partial class TestAdScreen : Component
{
    private const float VideoSeconds = 5;
    private static readonly PerRun<int> s_shown = new();

    private readonly TaskCompletionSource<bool> _closed = new();
    private StillGame _still = null!;
    private float _left;

    /// <summary>Shows the next ad. Completes when it is closed, with true if a reward was earned.</summary>
    public static Task<bool> Watch(EAdFormat format, Action clicked)
    {
        var screen = Build(StallGoods.All[s_shown.Value++ % StallGoods.All.Length], format == EAdFormat.RewardedVideo);
        screen._wish.Clicked += clicked;
        screen.Owner.KeepAcrossScenes();
        return screen._closed.Task;
    }

    private bool IsVideo => _clock != null;
    private bool IsRewardEarned => IsVideo && _left <= 0;

    protected override void OnCreated()
    {
        _still = new();
        _close.Clicked += () => Close().Forget();
        _wish.Clicked += AnswerWish;
        _left = IsVideo ? VideoSeconds : 0;
        _cover.Alpha = 0;
        _cover.TweenAlpha(1, .2f).SetUnscaled();
        FitPage();
    }

    protected override void OnFrame()
    {
        FitPage();
        if (_left > 0) CountDown();
        else if (Input.WentDown(Key.Escape)) _close.Click();
    }

    private void AnswerWish()
    {
        _wish.Label!.Text = TestAdTexts.JustATest.Get();
        Tween.KillAll(this, complete: true);
        _goods.Transform.TweenPunchScale(new(.12f, .12f, 0), .5f, 3).SetUnscaled().SetTag(this);
    }

    /// <summary>As high as the window; what is too wide for it is cut off.</summary>
    private void FitPage() => _page.Rect.LocalScale = new(Rect.Height / _page.Rect.Height);

    private void CountDown()
    {
        _left -= Time.UnscaledDelta;
        _clock!.FillAmount = Math.Clamp(1 - _left / VideoSeconds, 0, 1);
        _seconds!.Text = MathF.Ceiling(_left).ToString("0");
        if (_left > 0) return;
        _seconds.Owner.SetActive(false);
        _tick!.Owner.SetActive(true);
        _promise!.Text = TestAdTexts.RewardEarned.Get();
        _close.PlayBubbleEffect(2.4f);
    }

    private async Task Close()
    {
        _cover.Interactable = false;
        await _cover.TweenAlpha(0, .18f).SetUnscaled();
        Owner.Destroy();
        _still.Dispose();
        _closed.TrySetResult(IsRewardEarned);
    }

    /// <summary>Whoever closes the game in place of the ad still gets the reward: no frame follows in which the ad could close.</summary>
    protected override void OnQuit()
    {
        if (IsRewardEarned) _closed.TrySetResult(true);
    }
}
