using System.Text;
using Stages;

namespace Workbench;

/// <summary>Draws the curve of the levels as an SVG picture: how often each player wins, over the bands of the difficulties.</summary>
internal sealed class LevelPlot
{
    private const int Width = 1400, Height = 460, Left = 50, Right = 90, Top = 44, Bottom = 36, LevelsPerMark = 10;
    private static readonly string[] s_bandColors = ["#2E9E5B", "#D9A400", "#B03FC4", "#D9363E"];
    private static readonly (PlayerKind Kind, string Name, string Color)[] s_lines =
    [
        (PlayerKind.Attentive, "attentive", "#3A86D8"),
        (PlayerKind.Streak, "casual, full win streak", "#B5B0C4"),
        (PlayerKind.Casual, "casual", "#2B2345"),
    ];

    private readonly StringBuilder _svg = new();
    private readonly List<MeasuredLevel> _levels;

    private LevelPlot(List<MeasuredLevel> levels) => _levels = levels;

    public static string Draw(List<MeasuredLevel> levels)
    {
        var plot = new LevelPlot(levels);
        plot.Add($"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 {Width} {Height}' font-family='sans-serif' font-size='14'>");
        plot.Add($"<rect width='{Width}' height='{Height}' fill='white'/>");
        plot.DrawBands();
        plot.DrawLines();
        plot.DrawLevels();
        plot.Add("</svg>");
        return plot._svg.ToString();
    }

    private void DrawBands()
    {
        foreach (var (band, color) in WinBand.All.Zip(s_bandColors))
        {
            var size = $"width='{Width - Left - Right}' height='{Y(band.Least) - Y(band.Most)}'";
            Add($"<rect x='{Left}' y='{Y(band.Most)}' {size} fill='{color}' fill-opacity='0.12'/>");
            Write(band.Name, Width - Right + 8, Y((band.Least + band.Most) / 2f) + 5, color);
            Write($"{band.Most} %", Left - 6, Y(band.Most) + 5, anchor: "end");
        }
        Write($"{WinBand.All[^1].Least} %", Left - 6, Y(WinBand.All[^1].Least) + 5, anchor: "end");
    }

    private void DrawLines()
    {
        const int legendStep = 220;
        Write("Games won by level", Left, Top / 2);
        foreach (var (index, (kind, name, color)) in s_lines.Index())
        {
            var points = _levels.Select(level => $"{X(level.Plan.Number)},{Y(level.Results[kind].Won)}");
            Add($"<polyline points='{string.Join(' ', points)}' fill='none' stroke='{color}' stroke-width='1.3'/>");
            Write("— " + name, Left + legendStep * (index + 1), Top / 2, color);
        }
    }

    /// <summary>A dot has the colour of the band in which its level should lie.</summary>
    private void DrawLevels()
    {
        foreach (var level in _levels)
        {
            var number = level.Plan.Number;
            var color = s_bandColors[Array.IndexOf(WinBand.All, level.Plan.Band)];
            Add($"<circle cx='{X(number)}' cy='{Y(level.Casual.Won)}' r='3.5' fill='{color}'/>");
            if (number % LevelsPerMark == 0) Write($"{number}", X(number), Height - Bottom / 2, anchor: "middle");
        }
    }

    private int X(int level) => Left + (Width - Left - Right) * level / (_levels.Count + 1);
    private static int Y(float won) => (int)MathF.Round(float.Lerp(Height - Bottom, Top, won / 100));

    private void Write(string text, int x, int y, string color = "#2B2345", string anchor = "start") =>
        Add($"<text x='{x}' y='{y}' fill='{color}' text-anchor='{anchor}'>{text}</text>");

    private void Add(string element) => _svg.Append(element).Append('\n');
}
