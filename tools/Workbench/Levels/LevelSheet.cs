/*
 * Opens each level in a headless app of its own, lets it run for a second and draws its picture,
 * at a quarter of 1080 by 1920, into the next cell of a grid, in the order of the list.
 */
using Engine;
using SkiaSharp;
using Stages;

namespace Workbench;

/// <summary>All levels side by side in one picture, as players see them first.</summary>
internal static class LevelSheet
{
    private const int Columns = 10;
    private const float Scale = .25f;

    public static int Save(string file, List<PlannedLevel> levels)
    {
        Words.CheckFile(file);
        var width = (int)(1080 * Scale);
        var height = (int)(1920 * Scale);
        // Rounds the rows up: 25 levels take 3 rows, and fewer than ten make the sheet narrower.
        using var sheet = new SKBitmap(width * Math.Min(Columns, levels.Count), height * ((levels.Count + Columns - 1) / Columns));
        using var canvas = new SKCanvas(sheet);
        for (var i = 0; i < levels.Count; i++)
        {
            using var app = new HeadlessApp();
            new LevelPlayer(app) { FrameTime = LevelPlayer.LongFrame }.Open(levels[i].Number);
            app.Run(1);
            using var picture = app.Picture();
            using var frame = SKImage.FromBitmap(picture);
            canvas.DrawImage(frame, SKRect.Create(i % Columns * width, i / Columns * height, width, height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        sheet.Save(file);
        Console.WriteLine(file);
        return 0;
    }
}
