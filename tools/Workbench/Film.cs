/*
 * Plays a stage in a headless app and copies its picture at each step into a grid of cells, each
 * marked with its time. All words are parsed and checked before the stage starts. From then on the
 * local functions share the app, the queue of taps and the current moment, which only moves
 * forward: they run up to each tap, carry it out, then run on to the frame's time.
 */
using System.Globalization;
using Engine;
using SkiaSharp;

namespace Workbench;

/// <summary>Saves a stage's motion as one picture: frames at even steps, side by side, to judge it by.</summary>
internal static class Film
{
    private const float Step = .05f, Longest = 60;
    private const int Columns = 10, Room = 2000;

    /// <summary>
    /// The words that follow the times name taps, such as "Play@1.5", and the area as "x,y,width,height" in pixels from the upper left
    /// corner; without one, all is shown.
    /// </summary>
    public static int Save(Stage stage, string file, string first, string last, string[] words)
    {
        // Either time is null if it can't be read, which fails the pattern. Equal times are
        // allowed and give a single frame.
        if ((Words.Seconds(first), Words.Seconds(last)) is not ({ } from, { } to) || to < from || to > from + Longest)
            throw new RefusedException($"A film goes from one moment in seconds to one up to {Longest} s later, not from {first} to {last}");
        using var app = new HeadlessApp();
        // Taps run in the order of the words, not sorted by time: one that follows a later tap
        // waits for it.
        var taps = new Queue<(string Name, float Moment)>();
        var part = new SKRectI(0, 0, Screen.Width, Screen.Height);
        foreach (var word in words)
        {
            if (word.Split('@') is [var name, var moment] && Words.Seconds(moment) is { } time) taps.Enqueue((name, time));
            else part = ReadArea(word) ?? throw new RefusedException(
                $"\"{word}\" is neither a tap such as Play@1.5 nor an area such as 0,0,540,960");
        }
        Words.CheckFile(file);
        stage.Show();
        var now = 0f;
        RunTo(from);

        // Rounds because a float quotient can fall just short of a whole number; the 1 adds the
        // frame at the start. From 1 to 2.5 s makes 31 frames.
        var count = (int)MathF.Round((to - from) / Step) + 1;
        var columns = Math.Min(Columns, count);
        // Shrinks until a row fits into Room, but never enlarges: ten frames of 540 pixels get a
        // scale of about 0.37, ten of 100 stay as they are.
        var scale = MathF.Min(1, Room / (float)(columns * part.Width));
        var cell = new SKSize(part.Width * scale, part.Height * scale);
        using var film = new SKBitmap((int)(cell.Width * columns), (int)(cell.Height * ((count + columns - 1) / columns)));
        using var canvas = new SKCanvas(film);
        for (var i = 0; i < count; i++)
        {
            var time = from + i * Step;
            RunTo(time);
            using var picture = app.Picture();
            using var frame = SKImage.FromBitmap(picture);
            // Both indices are whole numbers, so i / columns is the row. The 2 pixels taken off
            // leave a gap between frames.
            var place = SKRect.Create(i % columns * cell.Width, i / columns * cell.Height, cell.Width - 2, cell.Height - 2);
            canvas.DrawImage(frame, part, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.Write(time.ToString("0.00", CultureInfo.InvariantCulture), place.Left + 4, place.Top + 18, size: 18, SKColors.White);
        }
        film.Save(file);
        Console.WriteLine(file);
        return 0;

        void RunTo(float time)
        {
            // A tap due exactly at a frame's time comes before that frame is taken.
            while (taps.TryPeek(out var tap) && tap.Moment <= time)
            {
                taps.Dequeue();
                Pass(tap.Moment);
                app.Tap(Find(tap.Name), allowOthers: true);
            }
            Pass(time);
        }

        void Pass(float time)
        {
            // A moment already passed runs nothing and doesn't turn the clock back.
            if (time > now) app.Run(time - now);
            now = MathF.Max(now, time);
        }

        SceneObject Find(string name)
        {
            try { return app.Find(name); }
            catch (InvalidOperationException error) { throw new RefusedException($"{error.Message} after {now} s"); }
        }
    }

    /// <summary>
    /// What isn't a whole number becomes -1 and fails the pattern, as does any count other than
    /// four; the result is then null.
    /// </summary>
    private static SKRectI? ReadArea(string word) =>
        Array.ConvertAll(word.Split(','), static number => int.TryParse(number, out var pixels) ? pixels : -1)
            is [>= 0 and var x, >= 0 and var y, > 0 and var width, > 0 and var height] ? SKRectI.Create(x, y, width, height) : null;
}
