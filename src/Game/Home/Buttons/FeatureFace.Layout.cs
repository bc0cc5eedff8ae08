namespace LiveOps.UI;

public sealed partial class FeatureFace
{
    public const float Width = 184, Height = 194;
    private const float PlateSide = 164, OfferSide = 176, PlateY = 7, LabelHeight = 60, FlightDistance = 175;

    private readonly Label _text = TagText();
    private readonly Label _word = TagText().Off();
    private readonly ImageWithTextLabel _badge = Theme.Badge("!", 62).Off();
    private readonly ImageWithTextLabel _rank = new();
    private readonly Image _lock = Ui.Picture("icon-lock", 64).Off();
    private readonly Label _lockText = Ui.Text("", 30).Width(150).At(0, -18).Off();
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
    /// <param name="parts">More to show, such as a bar. It is placed from the middle of the face and lies behind label and badge.</param>
    public static FeatureFace Build(string icon, string? plate, float iconSide = 140, params ReadOnlySpan<UiPart> parts)
    {
        var plateSide = plate == "side-offer" ? OfferSide : PlateSide;
        var face = new FeatureFace();
        face._plate = Ui.Picture(plate ?? "side-blue", plateSide).Named("Plate").At(0, PlateY);
        face._plate.Visible = plate != null;
        face.Icon = Ui.Picture(icon, iconSide).Named("Icon");
        face.Hopper = Ui.Box("Hopper", iconSide, iconSide).At(0, PlateY + 4).With([face.Icon]).Rect;
        face._tag = Ui.Picture("label-dark", Width, LabelHeight).Named("Label").Bottom().Off();
        face._tag.Owner.With([face._text, face._word]);
        face._badge.Owner.Add(new PopIn());
        Ui.Box("Rank", 68, 68).Off().With([face._rank, Ui.Picture("step-rank", 68), Ui.Text("", 36).FillWidth(8).Shift(0, 2)]);

        Ui.Box("Face", Width, Height)
            .With([face, face.Button, new Image { Visible = false }, face._plate, face.Hopper.Owner])
            .With(parts)
            .With([face._tag, face._lock, face._lockText, face._rank, face._badge, face.FlightStart.Owner]);
        face.FaceInward(1);
        return face;
    }

    private static Label TagText()
    {
        var text = Ui.Text("", 40).FillWidth(15).Shift(0, 2);
        text.MinSize = .6f;
        return text;
    }

    /// <summary>Puts badge, lock and flight start on the right (1) or on the left (-1).</summary>
    public void FaceInward(int side)
    {
        var corner = new Vector2(side * 72, PlateY + 56);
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
