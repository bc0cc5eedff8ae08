namespace Engine;

/// <summary>How the lines around and through a letter are drawn, as shares of its size.</summary>
internal readonly record struct LetterStrokes(float Outline, float Fat, float Drop, FontWeight Weight, bool Underlined, bool Struck)
{
    public LetterStrokes(TextStyle style, in TextFormat format)
        : this(style.Outline == null
            ? 0
            : style.OutlineWidth, style.Fat, style.Drop, format.WeightIn(style), format.Underlined, format.Struck)
    { }
}
