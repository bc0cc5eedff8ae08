namespace LiveOps.UI;

public sealed partial class FeatureFace
{
    private const float PlateSide = 160, LabelHeight = 50, FlightDistance = 175;

    private readonly Label _text = Ui.Text("", 30).FillWidth(10).Shift(0, 2);
    private readonly Label _word = Ui.Text("", 30).FillWidth(10).Shift(0, 2).Off();
    private readonly ImageWithTextLabel _badge = Theme.Badge("!", 56).Off();
    private readonly ImageWithTextLabel _rank = new();
    private readonly Image _lock = Ui.Picture("icon-lock", 64).Off();
    private Image _plate = null!;
    private Image _tag = null!;

    public JustButton Button { get; private set; } = new();
    /// <summary>Where fly-ins land.</summary>
    public Image Icon { get; private set; } = null!;
    /// <summary>Where fly-ins start: beside the button, towards the middle of the screen.</summary>
    public UiRect FlightStart { get; private set; } = Ui.Box("Flight start", 1, 1).Rect;
    /// <summary>Carries the icon and hops with it.</summary>
    public UiRect Hopper { get; private set; } = null!;

    /// <param name="icon">A "feature-…" picture.</param>
    /// <param name="plate">A "side-…" picture, or null for an icon that stands by itself.</param>
    /// <param name="iconSide">The icon's width.</param>
    /// <param name="parts">More to show, such as a bar. It is placed from the middle of the face and lies below the badge.</param>
    public static FeatureFace Build(string icon, string? plate, float iconSide = 134, params ReadOnlySpan<UiPart> parts)
    {
        var side = MathF.Max(PlateSide, iconSide);
        var face = new FeatureFace();
        face._plate = Ui.Picture(plate ?? "side-blue", PlateSide).Named("Plate").Top();
        face._plate.Visible = plate != null;
        face.Icon = Ui.Picture(icon, iconSide).Named("Icon");
        face.Hopper = Ui.Box("Hopper", side, side).Top().With([face.Icon]).Rect;
        face._tag = Ui.Picture("label-dark", side - 4, LabelHeight).Named("Label").Bottom().Off();
        face._tag.Owner.With([face._text, face._word]);
        face._badge.Owner.Add(new PopIn());
        Ui.Box("Rank", 62, 62).Off().With([face._rank, Ui.Picture("step-rank", 62), Ui.Text("", 32).FillWidth(8).Shift(0, 2)]);

        Ui.Box("Face", side, side + 20)
            .With([face, face.Button, new Image { Visible = false }, face._plate, face.Hopper.Owner, face._tag])
            .With(parts)
            .With([face._lock, face._rank, face._badge, face.FlightStart.Owner]);
        face.FaceInward(1);
        return face;
    }

    /// <summary>Puts badge, lock and flight start on the right (1) or on the left (-1).</summary>
    public void FaceInward(int side)
    {
        var corner = new Vector2(side * (Rect.Width / 2 - 14), Rect.Height / 2 - 32);
        _badge.At(corner.X, corner.Y);
        PlaceRank();
        _lock.At(corner.X - side * 8, corner.Y - 4);
        FlightStart.Owner.At(side * FlightDistance, 10);
    }

    /// <summary>The rank has the badge's corner, and steps down while the badge shows.</summary>
    private void PlaceRank()
    {
        var corner = _badge.Rect.AnchoredPosition;
        _rank.At(corner.X, corner.Y - (_badge.Owner.ActiveSelf ? 58 : 0));
    }
}
