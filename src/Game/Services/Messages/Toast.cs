namespace LiveOps.UI;

/// <summary>One line on a plate. Time scale 0 does not stop it.</summary>
internal sealed class Toast : Component
{
    private const float Rise = 50, WidestText = 820;
    /// <summary>Under the awning, clear of the board's middle.</summary>
    private const float UsualPlace = 300;
    /// <summary>While a popup is open the toast stands this far above the window's lower edge, clear of title and text.</summary>
    private const float FootRoom = 24;
    private readonly CanvasGroup _group = new() { BlocksPointer = false };
    private readonly Label _label = Ui.Text("", 48, TextStyle.Gold with { WrapsFirst = true });

    public static Toast Build()
    {
        var toast = new Toast();
        Ui.Box("Toast", 1, 1).Off().With(toast, toast._group, new Image("pill") { PixelsPerUnitMultiplier = .8f }, toast._label.Fill(40));
        return toast;
    }

    public void Show(string text, float displayDuration)
    {
        _label.Text = text;
        Rect.SizeDelta = _label.PreferredSize(WidestText) + new Vector2(130, 84);
        Tween.KillAll(this);
        _group.Alpha = 0;
        var isOverPopup = Scenes.FindAll<PanelRoot>().Any(static root => root.TopPanel != null);
        Rect.Anchor = new(.5f, isOverPopup ? 0 : .5f);
        var place = isOverPopup ? Rect.Height / 2 + FootRoom - Rise : UsualPlace;
        Rect.AnchoredPosition = new(0, place);
        Owner.SetActive(true);
        Sequence.Create()
            .Append(_group.TweenAlpha(1, .3f)).Join(Rect.TweenAnchoredY(place + Rise, .4f))
            .AppendInterval(displayDuration)
            .Append(_group.TweenAlpha(0, .7f)).Join(Rect.TweenAnchoredY(place, .6f)).AppendCallback(() => Owner.SetActive(false))
            .SetUnscaled().SetTag(this);
    }
}
