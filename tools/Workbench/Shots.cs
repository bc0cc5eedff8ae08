using Engine;
using LiveOps;

namespace Workbench;

/// <summary>Saves stages as pictures, each at its most interesting moment or at those asked for.</summary>
internal static class Shots
{
    public static int Save(IReadOnlyList<Stage> stages, string folder, string name, string[] wishes)
    {
        var size = wishes.FirstOrDefault(static w => w.Contains('x'));
        var language = wishes.FirstOrDefault(LocalizationsManager.languages.Contains);
        var variant = string.Concat(new[] { size, language }.OfType<string>().Select(static word => "-" + word));
        float[] moments = [.. wishes.Where(w => w != size && w != language).Select(float.Parse)];
        var chosen = stages.Where(s => name.Split(',').Any(part => s.Name.Contains(part, StringComparison.OrdinalIgnoreCase))).ToList();
        foreach (var stage in chosen)
        {
            using var app = size?.Split('x') is [var width, var height]
                ? new HeadlessApp(int.Parse(width), int.Parse(height))
                : new HeadlessApp();
            if (language != null) LocalizationsManager.Init(language);
            stage.Show();
            var start = Time.RealNow;
            foreach (var moment in moments.DefaultIfEmpty(stage.LookAfter))
            {
                app.Run((float)(moment - (Time.RealNow - start)));
                var time = moments.Length == 0 ? "" : $"-{moment}";
                Save(app, Path.Combine(folder, stage.Name.Replace('/', '-') + variant + time + ".png"));
            }
        }
        if (chosen.Count > 0) return 0;
        Console.Error.WriteLine($"No stage's name holds \"{name}\".");
        return 1;
    }

    private static void Save(HeadlessApp app, string file)
    {
        app.SavePicture(file);
        Console.WriteLine(file);
        foreach (var label in Scenes.FindAll<Label>().Where(static l => !l.Fits))
            Console.WriteLine($"    does not fit: \"{label.Text}\" ({label.Owner.Path})");
    }
}
