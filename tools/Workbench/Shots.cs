using Engine;

namespace Workbench;

/// <summary>Saves stages as pictures, each at its most interesting moment.</summary>
internal static class Shots
{
    public static int Save(IReadOnlyList<Stage> stages, string folder, string name)
    {
        var chosen = stages.Where(s => s.Name.Contains(name, StringComparison.OrdinalIgnoreCase)).ToList();
        foreach (var stage in chosen)
        {
            using var app = new HeadlessApp();
            stage.Show();
            app.Run(stage.LookAfter);
            var file = Path.Combine(folder, stage.Name.Replace('/', '-') + ".png");
            app.SavePicture(file);
            Console.WriteLine(file);
            foreach (var label in Scenes.FindAll<Label>().Where(static l => !l.Fits))
                Console.WriteLine($"    does not fit: \"{label.Text}\" ({label.Owner.Path})");
        }
        return chosen.Count > 0 ? 0 : 1;
    }
}
