using Runtime.UI;

namespace LiveOps.UI;

/// <summary>One line on a plate. Time scale 0 does not stop it.</summary>
internal sealed class Toast : Component
{
    private const float Rise = 50, RiseTime = .4f;
    /// <summary>Leaves the crosses in the corners of popups free.</summary>
    private const float WidestText = 690;
    /// <summary>Above the window's middle: under the awning, clear of the board's middle.</summary>
    private const float UsualPlace = 350;
    /// <summary>Between the toast and the window's edge while a popup is open.</summary>
    private const float EdgeRoom = 8;
    private readonly CanvasGroup _group = new() { BlocksPointer = false };
    private readonly Label _label = Ui.Text("", 48, TextStyle.Gold with { WrapsFirst = true });
    [NotCopied] private List<PanelRoot> _roots = [];
    private PanelController? _popup;
    private double _shownAt;
    /// <summary>How far it still is below its place.</summary>
    private float _depth;

    public static Toast Build()
    {
        var toast = new Toast();
        Ui.Box("Toast", 1, 1).Off().With(toast, toast._group, new Image("pill") { PixelsPerUnitMultiplier = .8f }, toast._label.Fill(30));
        return toast;
    }

    public void Show(string text, float displayDuration)
    {
        _label.Text = text;
        Rect.SizeDelta = _label.PreferredSize(WidestText) + new Vector2(126, 64);
        Tween.KillAll(this);
        _group.Alpha = 0;
        _depth = Rise;
        _roots = Scenes.FindAll<PanelRoot>();
        _popup = null;
        _shownAt = Time.UnscaledNow;
        Owner.SetActive(true);
        TakePlace();
        Sequence.Create()
            .Append(_group.TweenAlpha(1, .3f)).Join(Tween.To(() => _depth, depth => _depth = depth, 0, RiseTime))
            .AppendInterval(displayDuration)
            .Append(_group.TweenAlpha(0, .7f)).Join(Tween.To(() => _depth, depth => _depth = depth, Rise, .6f))
            .AppendCallback(() => Owner.SetActive(false))
            .SetUnscaled().SetTag(this);
    }

    /// <summary>A popup may open after it.</summary>
    protected override void OnFrame() => TakePlace();

    /// <summary>
    /// Popups have their buttons at the foot, and the line that says where to tap, so the toast stands at the head. In the mini shop it is
    /// the other way round: the coins are at the head. The toast stays there when the popup closes later on. One that closes at once, as
    /// after a payment, leaves it the usual place, where it covers neither counters nor orders.
    /// </summary>
    private void TakePlace()
    {
        if (Time.UnscaledNow - _shownAt < RiseTime) _popup = null;
        foreach (var root in _roots)
            if (root.IsAlive()) _popup = root.TopPanel ?? _popup;
        var edge = _popup switch { null => .5f, PanelShop { Displayed: true } => 0, _ => 1 };
        var place = _popup == null ? UsualPlace : (Rect.Height / 2 + EdgeRoom) * (1 - 2 * edge);
        Rect.Anchor = new(.5f, edge);
        Rect.AnchoredPosition = new(0, place - _depth);
    }
}
