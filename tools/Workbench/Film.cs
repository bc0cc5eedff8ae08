using System.Globalization;
using Engine;
using SkiaSharp;

namespace Workbench;

/// <summary>Saves a stage's motion as one picture: frames at even steps, side by side, to judge it by.</summary>
internal static class Film
{
    private const float Step = .05f;
    private const int Columns = 10, Room = 2000;

    /// <summary>
    /// The words that follow the times name taps, such as "Play@1.5", and the area as "x,y,width,height" in pixels from the upper left
    /// corner; without one, all is shown.
    /// </summary>
    public static int Save(IReadOnlyList<Stage> stages, string file, string name, float from, float to, string[] words)
    {
        if (stages.FirstOrDefault(s => s.Name.Contains(name, StringComparison.OrdinalIgnoreCase)) is not { } stage) return 1;
        using var app = new HeadlessApp();
        var taps = new Queue<string[]>(words.Select(static word => word.Split('@')).Where(static word => word.Length == 2));
        var part = words.FirstOrDefault(static word => word.Contains(','))?.Split(',') is [var x, var y, var width, var height]
            ? SKRectI.Create(int.Parse(x), int.Parse(y), int.Parse(width), int.Parse(height))
            : new SKRectI(0, 0, Screen.Width, Screen.Height);
        stage.Show();
        var now = 0f;
        RunTo(from);

        var count = (int)MathF.Round((to - from) / Step) + 1;
        var columns = Math.Min(Columns, count);
        var scale = MathF.Min(1, Room / (float)(columns * part.Width));
        var cell = new SKSize(part.Width * scale, part.Height * scale);
        using var film = new SKBitmap((int)(cell.Width * columns), (int)(cell.Height * ((count + columns - 1) / columns)));
        using var canvas = new SKCanvas(film);
        for (var i = 0; i < count; i++)
        {
            var time = from + i * Step;
            RunTo(time);
            using var frame = SKImage.FromBitmap(app.Picture());
            var place = SKRect.Create(i % columns * cell.Width, i / columns * cell.Height, cell.Width - 2, cell.Height - 2);
            canvas.DrawImage(frame, part, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.Write(time.ToString("0.00", CultureInfo.InvariantCulture), place.Left + 4, place.Top + 18, size: 18, SKColors.White);
        }
        using var stream = File.Create(file);
        film.Encode(stream, SKEncodedImageFormat.Png, 95);
        Console.WriteLine(file);
        return 0;

        void RunTo(float time)
        {
            while (taps.TryPeek(out var tap) && float.Parse(tap[1], CultureInfo.InvariantCulture) <= time)
            {
                taps.Dequeue();
                Pass(float.Parse(tap[1], CultureInfo.InvariantCulture));
                app.Tap(tap[0], allowOthers: true);
            }
            Pass(time);
        }

        void Pass(float time)
        {
            if (time > now) app.Run(time - now);
            now = MathF.Max(now, time);
        }
    }
}
