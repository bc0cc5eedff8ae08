namespace LiveOps.UI;

/// <summary>
/// A part of home's head. When its page is left it slides out over the upper edge, and it comes back once the pages have turned half
/// way.
/// </summary>
public sealed class SlidingPart : Component, INeedsRect
{
    private const float Way = 260, LeaveTime = .15f, ReturnTime = .25f, HalfATurn = .1f;

    private float _restY;
    private bool _isShown = true;

    protected override void OnCreated() => _restY = Rect.AnchoredPosition.Y;

    public void Show(bool isShown)
    {
        if (isShown == _isShown) return;
        _isShown = isShown;
        Tween.KillAll(this);
        if (isShown)
        {
            Owner.SetActive(true);
            Rect.TweenAnchoredY(_restY, ReturnTime).SetDelay(HalfATurn).SetEase(Ease.OutBack).SetUnscaled().SetTag(this);
        }
        else
        {
            Rect.TweenAnchoredY(_restY + Way, LeaveTime).SetEase(Ease.InQuad).SetUnscaled().SetTag(this)
                .OnComplete(() => Owner.SetActive(false));
        }
    }
}
