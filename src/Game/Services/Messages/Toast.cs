using Runtime.UI;

namespace LiveOps.UI;

/// <summary>One line on a plate. Time scale 0 does not stop it.</summary>
internal sealed class Toast : Component
{
    private const float Rise = 50, ComingTime = .4f;
    /// <summary>Seconds in which it goes from one place, and again in which it comes to the next.</summary>
    private const float FadeTime = .15f;
    /// <summary>Leaves the crosses in the corners of popups free.</summary>
    private const float WidestText = 690;
    /// <summary>Above the window's middle: under the awning, clear of the board's middle.</summary>
    private const float UsualPlace = 350;
    /// <summary>Between the toast and the window's edge while a popup is open. The second leaves the coins free.</summary>
    private const float EdgeRoom = 8, CoinRoom = 132;
    private readonly CanvasGroup _group = new() { BlocksPointer = false };
    private readonly Label _label = Ui.Text("", 48, TextStyle.Gold with { WrapsFirst = true });
    [NotCopied] private List<PanelRoot> _roots = [];
    /// <summary>A height in the window, from 0 at its foot to 1 at its head, and how far above that the toast is.</summary>
    private (float Edge, float Offset) _place;
    /// <summary>The first fades it in and out. The second does so while it changes its place.</summary>
    private float _alpha, _presence;
    /// <summary>How far it still is below its place.</summary>
    private float _depth;
    /// <summary>Until when it stays where it lies over the grills of a level, and until when elsewhere.</summary>
    private (double OverGrills, double Elsewhere) _end;
    private bool _isLeaving;

    public static Toast Build()
    {
        var toast = new Toast();
        Ui.Box("Toast", 1, 1).Off().With(toast, toast._group, new Image("pill") { PixelsPerUnitMultiplier = .8f }, toast._label.Fill(30));
        return toast;
    }

    /// <param name="text">What to show.</param>
    /// <param name="overGrills">Seconds for which it stays fully shown over the grills of a level.</param>
    /// <param name="elsewhere">The same for all other places.</param>
    public void Show(string text, float overGrills, float elsewhere)
    {
        _label.Text = text;
        Rect.SizeDelta = _label.PreferredSize(WidestText) + new Vector2(126, 64);
        Tween.KillAll(this);
        _alpha = _presence = 0;
        _depth = Rise;
        _isLeaving = false;
        _roots = Scenes.FindAll<PanelRoot>();
        Owner.SetActive(true);
        TakePlace();
        Move(alpha: 1, .3f, depth: 0, ComingTime);
        var start = Time.UnscaledNow + ComingTime;
        _end = (start + overGrills, start + elsewhere);
    }

    private Tween Move(float alpha, float fadeTime, float depth, float moveTime) => Sequence.Create()
        .Append(Tween.To(() => _alpha, value => _alpha = value, alpha, fadeTime))
        .Join(Tween.To(() => _depth, value => _depth = value, depth, moveTime))
        .SetUnscaled().SetTag(this);

    protected override void OnFrame()
    {
        TakePlace();
        var isOverGrills = OpenPanel == null && GameDirector.Current != null;
        if (_isLeaving || Time.UnscaledNow < (isOverGrills ? _end.OverGrills : _end.Elsewhere)) return;
        _isLeaving = true;
        Move(alpha: 0, .7f, depth: Rise, .6f).OnComplete(() => Owner.SetActive(false));
    }

    /// <summary>The popup that the player has before his eyes.</summary>
    private PanelController? OpenPanel => _roots.FindLast(static root => root.IsAlive() && root.TopPanel != null)?.TopPanel;

    /// <summary>
    /// It never jumps when popups open and close: it fades, and comes back where it is in nobody's way, unless it was leaving anyway.
    /// </summary>
    private void TakePlace()
    {
        var place = FindPlace();
        if (_presence == 0 && !_isLeaving) _place = place;
        var change = Time.UnscaledDelta / FadeTime;
        _presence = Math.Clamp(place == _place ? _presence + change : _presence - change, 0, 1);
        _group.Alpha = _alpha * _presence;
        Rect.Anchor = new(.5f, _place.Edge);
        Rect.AnchoredPosition = new(0, _place.Offset - _depth);
    }

    /// <summary>
    /// Popups have their buttons at the foot, and the line that says where to tap, so the toast stands at the head, below the coins if these
    /// lie above the popup. In the mini shop their own counter is at the head, and the foot is free.
    /// </summary>
    private (float Edge, float Offset) FindPlace()
    {
        var halfHeight = Rect.Height / 2;
        return OpenPanel switch
        {
            null => (.5f, UsualPlace),
            PanelShop => (0, halfHeight + EdgeRoom),
            BuyWithCoinPanel or PanelEndlessSale => (1, -halfHeight - CoinRoom),
            _ => (1, -halfHeight - EdgeRoom),
        };
    }
}
