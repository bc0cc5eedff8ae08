namespace Runtime;

/// <summary>A hand that taps the edge of an interface element, so that the element stays in view. It follows when that moves.</summary>
internal sealed class CanvasHand : Component, INeedsRect
{
    /// <summary>Shares: of the element's height that the finger reaches in, and of the window's height that the hand needs.</summary>
    private const float Reach = .12f, Room = .13f;

    private UiRect? _target;
    private bool _mirrored, _fromBelow;

    public static CanvasHand Build() => Ui.Box("Hand", 1, 1)
        .With([new CanvasHand(), TutorialLook.Tapping(new(20, 46)), TutorialLook.Finger().Angle(-28)])
        .Off().Get<CanvasHand>()!;

    /// <param name="target">Null hides the hand.</param>
    /// <param name="config">How the hand lies; null for its usual way.</param>
    public void PointAt(UiRect? target, TutorialStepConfig? config)
    {
        _target = target;
        _mirrored = config?.invertHandTapFocusObject == true;
        _fromBelow = config?.isHandBelow == true;
        Owner.SetActive(target != null);
        Follow();
    }

    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        if (_target is not { Owner.IsDestroyed: false })
        {
            Owner.SetActive(false);
            return;
        }
        var area = WorldPoint.ScreenArea(_target);
        var side = _fromBelow || area.Max.Y > Screen.Height * (1 - Room) ? -1 : 1;
        var tip = area.Center + new Vector2(0, side * area.Height * (.5f - Reach));
        Rect.Position = WorldPoint.FromScreen(Rect, tip);
        Rect.LocalScale = new(_mirrored ? -1 : 1, side, 1);
    }
}
