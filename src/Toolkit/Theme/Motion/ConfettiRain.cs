/*
 * Simulates paper scraps by hand, without tweens. The pieces are built once on creation; each
 * enabling throws them afresh from the two sides, and each frame moves them on by unscaled time. A
 * piece that drops out below re-enters at the top, so the first burst turns into steady rain.
 */
namespace Toolkit;

/// <summary>Paper shot up from both lower corners of its rectangle, which then comes down all over it, for ever.</summary>
public sealed class ConfettiRain : Component, INeedsRect
{
    private const float Gravity = 900, FallSpeed = 170;
    private static readonly Color[] s_colors = ["#FF6A50", "#FFC828", "#5FCF3E", "#4FB4FF", "#B97AFF", "#FF9AC8"];

    private struct Piece
    {
        public UiRect Paper;
        public Vector2 Place, Speed;
        public float Angle, Spin, Phase;
    }

    [NotCopied] private readonly RandomSource _chance = new(11);
    [NotCopied] private Piece[] _pieces = [];
    private float _time;

    /// <summary>
    /// Read only on creation, so a later change adds or removes no paper.
    /// </summary>
    public int Amount { get; set; } = 80;

    protected override void OnCreated() => _pieces = [.. Enumerable.Range(0, Amount).Select(i => new Piece { Paper = MakePaper(i) })];

    private UiRect MakePaper(int i)
    {
        var paper = Ui.Box(new Image { Color = s_colors[i % s_colors.Length], CatchesPointer = false }, _chance.Range(16f, 26f), _chance.Range(12f, 20f));
        Owner.Add(paper.Owner);
        return paper.Rect;
    }

    protected override void OnEnabled()
    {
        _time = 0;
        var half = Rect.Size / 2;
        for (var i = 0; i < _pieces.Length; i++)
        {
            // By reference, since Piece is a struct and a copy would lose the changes.
            ref var piece = ref _pieces[i];
            var side = i % 2 * 2 - 1;
            piece.Place = new(side * (half.X + 30), -half.Y * .55f);
            // Aims inwards. Without frame steps the rise is 1.45 × factor² × half.Y, so pieces
            // peak between about -0.11 and 1.2 half.Y.
            piece.Speed = new(-side * _chance.Range(.1f, 1.15f) * half.X * 1.5f, _chance.Range(.55f, 1.1f) * MathF.Sqrt(2.9f * Gravity * half.Y));
            (piece.Angle, piece.Spin, piece.Phase) = (_chance.Range(0f, 360f), _chance.Range(-260f, 260f), _chance.Range(0f, 6f));
        }
        Move(0);
    }

    /// <summary>
    /// The cap keeps a long frame from flinging the paper far in one step.
    /// </summary>
    protected override void OnFrame() => Move(MathF.Min(Time.UnscaledDelta, .05f));

    private void Move(float seconds)
    {
        _time += seconds;
        var half = Rect.Size / 2 + new Vector2(30);
        for (var i = 0; i < _pieces.Length; i++)
        {
            ref var piece = ref _pieces[i];
            piece.Speed.X *= 1 - 1.1f * seconds;
            // Falling speed levels off between 170 and 266, depending on the index, which spreads
            // the pieces out.
            piece.Speed.Y = MathF.Max(-FallSpeed - 12 * (i % 9), piece.Speed.Y - Gravity * seconds);
            piece.Place += piece.Speed * seconds;
            if (piece.Place.Y < -half.Y) (piece.Place, piece.Speed.X) = (new(_chance.Range(-half.X, half.X), half.Y), 0);
            piece.Angle += piece.Spin * seconds;

            var turn = _time * 5 + piece.Phase;
            // The sway is added only to the shown position, so it never builds up in Place.
            piece.Paper.AnchoredPosition = piece.Place + new Vector2(MathF.Sin(turn * .4f) * 26, 0);
            piece.Paper.LocalAngle = piece.Angle;
            piece.Paper.LocalScale = new(1, .25f + .75f * MathF.Abs(MathF.Cos(turn)), 1);
        }
    }
}
