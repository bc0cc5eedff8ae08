using LiveOps;
using LiveOps.UI;
using Vantle.UI;

namespace StageTests;

/// <summary>
/// Every stage must show, move and end without a warning, its texts must fit, and a popup's buttons stay in sight when a toast comes.
/// </summary>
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
        MessagesManager.Instance.ShowToast(LocalizationCommon.Purchase_Successful);
        app.Run(1);
        complaints.AddRange(CoveredButtons());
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

    /// <summary>Coins scatter, lanterns flicker and coals breathe by chance, which begins anew with each app.</summary>
    [Theory, InlineData("FlyIn/Together"), InlineData("Board/EmptyGrill")]
    public void AStageLooksTheSameWhateverWasShownBefore(string name)
    {
        var pictures = Enumerable.Range(0, 2).Select(_ =>
        {
            using var app = Show(name, LocalizationsManager.DefaultLanguage);
            foreach (var label in Scenes.FindAll<Label>()) label.Text = ""; // another thread smooths letters, sooner or later
            using var picture = app.Picture();
            return picture.Bytes;
        }).ToArray();
        Assert.True(pictures[0].SequenceEqual(pictures[1]));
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

    /// <summary>The buttons of the highest popup that lie under the toast, and the line that says where to tap.</summary>
    private static IEnumerable<string> CoveredButtons()
    {
        var toast = WorldPoint.ScreenArea(MessagesManager.Instance.Owner.Find("Toast")!.Rect);
        if (Scenes.FindAll<PanelRoot>().Find(static root => root.TopPanel != null)?.GetHighestPanel() is not { } popup) return [];
        var buttons = popup.Owner.GetAllInChildren<Button>().Select(static button => button.Owner);
        var hints = popup.Owner.GetAllInChildren<Label>().Select(static label => label.Owner).Where(static label => label.Name == "Hint");
        return
            from target in buttons.Concat(hints)
            where target.ActiveInHierarchy && target.GetInParents<ScrollView>() == null // lists go on behind the head
            let area = WorldPoint.ScreenArea(target.Rect)
            where area.Height < Screen.Height / 2 // the others take taps anywhere
            where Vector2.LessThanAll(Vector2.Abs(area.Center - toast.Center), (area.Size + toast.Size) / 2)
            select $"A toast covers {target.Path}";
    }

    private static List<string> CutTexts() =>
        [.. from label in Scenes.FindAll<Label>() where !label.Fits select $"\"{label.Text}\" does not fit in {label.Owner.Path}"];
}
