namespace Engine;

/// <summary>Text in the world, sorted like a sprite.</summary>
public sealed class WorldText : Visual
{
    private const float Unit = 1 / 100f;
    [NotCopied] private readonly TextBlock _block = new();

    public string Text { get; set; } = "";
    public TextStyle Style { get; set; } = TextStyle.Label;
    /// <summary>Letter size in picture units; 100 of them are one world unit.</summary>
    public float FontSize { get; set; } = 40;
    /// <summary>Which end of the text sits on the object's position.</summary>
    public TextAlign Align { get; set; } = TextAlign.Center;

    private TextRequest Request => new(Text, Style, FontSize) { Rich = true, Align = Align, Fill = TextRequest.FillOf(Color) };

    public override Area Bounds
    {
        get
        {
            var block = _block.Place(Request, default, VerticalAlign.Middle);
            return Transform.WorldBounds(new(block.X * Unit, block.Y * Unit, block.Width * Unit, block.Height * Unit));
        }
    }

    protected internal override void Draw(DrawContext context)
    {
        var request = Request;
        _block.Draw(context, request, _block.Place(request, default, VerticalAlign.Middle), Color.A, units: Unit);
    }
}
