using Runtime.Gameplay;

namespace Runtime.UI;

/// <summary>
/// Holds one part of the screen around the board: in the rows of head and dock, or in a wide window beside the stall. Places are
/// pixels of the stall's picture.
/// </summary>
public sealed class StallPlace : Component, INeedsRect
{
    private Spot? _tall;

    /// <summary>An upper left corner, and a size. Without a width it spans the window.</summary>
    public readonly record struct Spot(float X, float Y, float Width, float Height);

    /// <summary>Setting it moves the part. Null hides it.</summary>
    public required Spot? Tall
    {
        get => _tall;
        set
        {
            _tall = value;
            if (IsActiveAndEnabled) Fit();
        }
    }

    public required Spot? Wide { get; init; }
    /// <summary>In tall windows it keeps its distance from the foot, not from the top.</summary>
    public bool IsInDock { get; init; }
    /// <summary>The part grows as a whole; otherwise it is stretched.</summary>
    public bool Grows { get; init; }

    /// <summary>Puts a part into such a place.</summary>
    public static StallPlace Of(IPlaced part, Spot? tall, Spot? wide, bool isInDock = false, bool grows = false)
    {
        var size = part.Rect.Size;
        var place = new StallPlace { Tall = tall, Wide = wide, IsInDock = isInDock, Grows = grows };
        Ui.Box(part.Rect.Owner.Name, size.X, size.Y).With([place, part.Rect.Owner]);
        if (!grows) part.Rect.Owner.Fill();
        return place;
    }

    protected override void OnEnabled()
    {
        ScreenSafeArea.Changed += Fit;
        Fit();
    }

    protected override void OnDisabled() => ScreenSafeArea.Changed -= Fit;

    private void Fit()
    {
        var isWide = StallView.IsWide;
        var here = isWide ? Wide : _tall;
        if (_tall == null || Wide == null) Owner.Children[0].SetActive(here != null);
        if (here is not { } spot) return;
        var isAtFoot = IsInDock && !isWide;
        var fromTop = spot.Y + spot.Height / 2 - (isWide ? StallView.Top : 0);
        var spans = spot.Width == 0;
        Rect.AnchorMin = new(spans ? 0 : .5f, isAtFoot ? 0 : 1);
        Rect.AnchorMax = new(spans ? 1 : .5f, isAtFoot ? 0 : 1);
        Rect.AnchoredPosition = new(
            spans ? 0 : spot.X + (spot.Width - StallView.Picture.X) / 2,
            isAtFoot ? StallView.Picture.Y - fromTop : -fromTop);
        if (Grows) Rect.LocalScale = new(spot.Width / Rect.Width);
        else Rect.SizeDelta = new(spot.Width, spot.Height);
    }
}
