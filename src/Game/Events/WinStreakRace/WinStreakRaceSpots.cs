namespace LiveOps.UI;

/// <summary>One row of the win-streak track: ten seats, and the piece that floats beneath them.</summary>
public sealed class WinStreakRaceSpots : Component, INeedsRect
{
    private const float MIN_SCALE = .7f;
    private const float MAX_SCALE = 1;
    private const float DipDepth = 10;

    private static readonly Vector2[] s_seats =
    [
        new(-120, 84), new(-40, 84), new(40, 84), new(120, 84),
        new(-165, 56), new(0, 60), new(165, 56),
        new(-108, 30), new(108, 30), new(0, 0),
    ];

    private List<UiRect> m_spots = [];
    private Image m_piece = null!;

    /// <summary>From the back to the front; the last one is the player's.</summary>
    public IReadOnlyList<UiRect> Spots => m_spots;

    /// <param name="piece">It lies in a layer of its own, so that no piece covers an avatar that hops over it.</param>
    /// <param name="spread">Moves the seats apart sideways.</param>
    public static WinStreakRaceSpots Build(Image piece, float spread = 1)
    {
        var row = new WinStreakRaceSpots { m_piece = piece };
        Ui.Box("Row", 1, 1).With([row, .. s_seats.Select(seat => (UiPart)Ui.Box("Seat", 1, 1).At(seat.X * spread, seat.Y))]);
        row.SortingChildren();
        return row;
    }

    /// <summary>Orders the seats from the back to the front, and makes those at the back smaller.</summary>
    public void SortingChildren()
    {
        m_spots = [.. Owner.Children.Select(static c => c.Rect).OrderBy(static s => (-s.AnchoredPosition.Y, s.AnchoredPosition.X))];
        var highest = m_spots[0].AnchoredPosition.Y;
        var depth = highest - m_spots[^1].AnchoredPosition.Y;
        for (var i = 0; i < m_spots.Count; i++)
        {
            var seat = m_spots[i].Owner;
            seat.SiblingIndex = i;
            seat.Scale(float.Lerp(MIN_SCALE, MAX_SCALE, depth > 0 ? (highest - seat.Rect.AnchoredPosition.Y) / depth : 1));
        }
    }

    /// <summary>The seat of the nth arrival: the first takes the front.</summary>
    public UiRect SeatOf(int arrival) => m_spots[^(1 + arrival % m_spots.Count)];

    public void Show(bool shown)
    {
        Tween.KillAll(m_piece.Owner, complete: true);
        m_piece.Scale(1).SetActive(shown);
        Owner.SetActive(shown);
    }

    /// <summary>The piece gives way under somebody who lands on it.</summary>
    public void Dip()
    {
        Tween.KillAll(m_piece.Owner, complete: true);
        m_piece.Transform.TweenPunchPosition(new(0, -DipDepth, 0), .25f, vibrations: 1);
    }

    /// <summary>The piece goes under, once everybody has left it.</summary>
    public void Sink() => m_piece.Transform.TweenScale(0, .4f).SetEase(Ease.InBack).OnComplete(() => m_piece.SetActive(false));
}
