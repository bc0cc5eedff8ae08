/*
 * Runs the stages found in one assembly, each in a HeadlessApp of its own, and gathers complaints
 * instead of stopping at the first. One test takes a stage by name, draws it and listens to the
 * log; the other shows the home and level screens in each language but the default and looks only
 * for labels whose text does not fit.
 */
using LiveOps;

namespace EngineTests;

/// <summary>Whatever has a stage is seen here: it must show, move and end without a complaint.</summary>
public sealed class StageTests
{
    private static readonly IReadOnlyList<Stage> s_stages = Stage.Of(typeof(Stages.InterfaceStages).Assembly);
    public static TheoryData<string> Names => [.. s_stages.Select(s => s.Name)];

    public static TheoryData<string> Languages =>
        [.. LocalizationsManager.languages.Where(static l => l != LocalizationsManager.DefaultLanguage)];

    [Theory, MemberData(nameof(Names))]
    public void EveryStageRuns(string name)
    {
        var complaints = new List<string>();
        // The event is static and outlives the app. Listening from before its start until after
        // its disposal catches what both of them log.
        Log.Written += Hear;
        using (var app = new HeadlessApp(540, 960))
        {
            // Single throws when two stages share a name, so names must be unique.
            var stage = s_stages.Single(s => s.Name == name);
            stage.Show();
            app.Run(stage.LookAfter);
            app.Picture().Dispose();
            complaints.AddRange(from label in Scenes.FindAll<Label>()
                                where !label.Fits
                                select $"Does not fit: \"{label.Text}\" in {label.Owner.Path}");
            app.Run(1);
        }
        Log.Written -= Hear;
        Assert.True(complaints.Count == 0, string.Join("\n", complaints));

        void Hear(LogLevel level, string line)
        {
            // Which letters a machine can write is no fault of the stage.
            if (level != LogLevel.Info && !line.StartsWith("No font on this computer")) complaints.Add(line);
        }
    }

    /// <summary>Translations are longer than what the screens were drawn with.</summary>
    [Theory, MemberData(nameof(Languages))]
    public void EveryScreenHasRoomForEveryLanguage(string language)
    {
        var cut = new List<string>();
        foreach (var stage in s_stages.Where(static s => s.Name.StartsWith("Home/") || s.Name.StartsWith("LevelScreen/")))
        {
            using var app = new HeadlessApp(540, 960);
            // The language is set before the stage is shown, so its labels are built with the
            // translation.
            LocalizationsManager.Init(language);
            stage.Show();
            app.Run(stage.LookAfter);
            cut.AddRange(from label in Scenes.FindAll<Label>()
                         where !label.Fits
                         select $"{stage.Name}: \"{label.Text}\" in {label.Owner.Path}");
        }
        Assert.True(cut.Count == 0, string.Join("\n", cut));
    }
}
