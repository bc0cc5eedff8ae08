using LiveOps;

namespace StageTests;

/// <summary>Every stage must show, move and end without a warning, and its texts must fit.</summary>
public sealed class StageTests
{
    /// <summary>Stages that show no translated text. All others are held to every language.</summary>
    private static readonly string[] s_untranslated =
    [
        "Animation", "Arranger", "BoardLike", "BoardPiece", "Food", "Image", "Interface", "Panel", "Sprite", "Text", "Theme",
        "ToolkitExtras", "Tween", "VantleExtras",
    ];

    private static readonly IReadOnlyList<Stage> s_stages = Stage.Of(typeof(Stages.InterfaceStages).Assembly);

    public static TheoryData<string> Names => [.. s_stages.Select(static s => s.Name)];

    public static TheoryData<string> TranslatedNames =>
        [.. from stage in s_stages where !s_untranslated.Contains(stage.Name.Split('/')[0]) select stage.Name];

    [Theory, MemberData(nameof(Names))]
    public void EveryStageRuns(string name)
    {
        using var app = Show(name, LocalizationsManager.DefaultLanguage);
        app.Picture().Dispose();
        var complaints = CutTexts();
        app.Run(1);
        Scenes.Define("Next", 0, static _ => { });
        Scenes.LoadAsync("Next");
        app.Run(.5f);

        // Which letters a machine can write is no fault of the stage.
        complaints.AddRange(Logged(LogLevel.Warning).Where(static line => !line.StartsWith("No font on this computer")));
        Assert.True(complaints.Count == 0, string.Join('\n', complaints));
    }

    /// <summary>Translations are longer than what the screens were drawn with.</summary>
    [Theory, MemberData(nameof(TranslatedNames))]
    public void EveryScreenHasRoomForEveryLanguage(string name)
    {
        var cut = new List<string>();
        foreach (var language in LocalizationsManager.languages.Except([LocalizationsManager.DefaultLanguage]))
        {
            using var app = Show(name, language);
            cut.AddRange(CutTexts().Select(text => $"{language}: {text}"));
        }
        Assert.True(cut.Count == 0, string.Join('\n', cut));
    }

    private static HeadlessApp Show(string name, string language)
    {
        var stage = s_stages.Single(s => s.Name == name);
        var app = new HeadlessApp(540, 960);
        Vantle.Debug.EnableForThisRun(); // its errors count too
        AllowErrors("No network in a headless app");
        LocalizationsManager.Init(language);
        stage.Show();
        app.Run(stage.LookAfter);
        return app;
    }

    private static List<string> CutTexts() =>
        [.. from label in Scenes.FindAll<Label>() where !label.Fits select $"\"{label.Text}\" does not fit in {label.Owner.Path}"];
}
