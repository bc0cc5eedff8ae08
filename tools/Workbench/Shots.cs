/*
 * Sorts the wishes into a window size, a language and moments, and refuses what it cannot read
 * before any stage runs. Each stage then gets a HeadlessApp of its own, which is run on to each
 * moment, saved as a picture and searched for labels that do not fit.
 */
using Engine;
using LiveOps;

namespace Workbench;

/// <summary>Saves stages as pictures, each at its most interesting moment or at those asked for.</summary>
internal static class Shots
{
    private const int MostPixels = 8192;

    public static int Save(IReadOnlyList<Stage> stages, string folder, string[] wishes)
    {
        var size = wishes.FirstOrDefault(static w => w.Contains('x'));
        var language = wishes.FirstOrDefault(LocalizationsManager.languages.Contains);
        var variant = string.Concat(new[] { size, language }.OfType<string>().Select(static word => "-" + word));
        // What is neither the size nor the language has to be a moment, so a second, different
        // size is refused here.
        float[] moments = [.. wishes.Where(w => w != size && w != language).Select(static w => Words.Seconds(w) ?? throw Unclear(w))];
        (int, int)? window = size == null ? null : ReadSize(size) ?? throw Unclear(size);
        Words.CheckFile(Path.Combine(folder, "any.png"));
        foreach (var stage in stages)
        {
            using var app = window is var (width, height) ? new HeadlessApp(width, height) : new HeadlessApp();
            if (language != null) LocalizationsManager.Init(language);
            stage.Show();
            var start = Time.RealNow;
            foreach (var moment in moments.DefaultIfEmpty(stage.LookAfter))
            {
                // Moments count from the showing of the stage, so only the remainder is run: for
                // 1.5 and 4, about 1.5 seconds and then 2.5.
                app.Run((float)(moment - (Time.RealNow - start)));
                var time = moments.Length == 0 ? "" : $"-{moment}";
                Save(app, Path.Combine(folder, stage.Name.Replace('/', '-') + variant + time + ".png"));
            }
        }
        return 0;
    }

    /// <summary>
    /// A side that is no number becomes 0 and fails the range, so "1280x" gives null, as does
    /// "1x2x3" with its three sides.
    /// </summary>
    private static (int Width, int Height)? ReadSize(string word) =>
        Array.ConvertAll(word.Split('x'), static side => int.TryParse(side, out var pixels) ? pixels : 0)
            is [> 0 and <= MostPixels and var width, > 0 and <= MostPixels and var height] ? (width, height) : null;

    private static RefusedException Unclear(string word) => new($"\"{word}\" is neither a window size such as 1280x800, "
        + $"nor a moment in seconds such as 1.5, nor a language: {string.Join(", ", LocalizationsManager.languages)}");

    private static void Save(HeadlessApp app, string file)
    {
        app.SavePicture(file);
        Console.WriteLine(file);
        foreach (var label in Scenes.FindAll<Label>().Where(static l => !l.Fits))
            Console.WriteLine($"    does not fit: \"{label.Text}\" ({label.Owner.Path})");
    }
}
