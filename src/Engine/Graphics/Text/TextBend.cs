using SkiaSharp;

namespace Engine;

/// <summary>Lifts the letters of a text along a curve, and turns each to follow its slope.</summary>
/// <param name="Curve">The height over the text's width, from 0 at its left end to 1 at its right.</param>
/// <param name="Height">What the curve's values are multiplied with, in the label's units.</param>
public sealed record TextBend(Curve Curve, float Height)
{
    private const float SlopeStep = .0001f;

    /// <summary>Moves one letter. The pivot, the middle of its baseline, and the text's width are in pixels, y down.</summary>
    internal SKMatrix At(SKPoint pivot, float width, float pixelsPerUnit)
    {
        var share = pivot.X / width;
        var lift = Curve.Evaluate(share) * Height * pixelsPerUnit;
        var rise = Curve.Evaluate(share + SlopeStep) * Height * pixelsPerUnit - lift;
        var turn = SKMatrix.CreateRotation(-MathF.Atan2(rise, width * SlopeStep), pivot.X, pivot.Y);
        return turn.PostConcat(SKMatrix.CreateTranslation(0, -lift));
    }
}
