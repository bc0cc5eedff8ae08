using System.Reflection;
using System.Text.RegularExpressions;
using LiveOps;
using Vantle;

namespace GameTests;

public sealed partial class LocalizationTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData(typeof(LocalizationCommon))]
    [InlineData(typeof(LocalizationLiveOps))]
    [InlineData(typeof(LocalizationNotif))]
    public void EveryTextHasItsPlaceInEveryLanguage(Type table)
    {
        var english = Read("en", table)!;
        var ids = table.GetFields(BindingFlags.Public | BindingFlags.Static).Where(static f => f.IsLiteral)
            .Select(static f => (int)f.GetRawConstantValue()!);
        Assert.Equal(Enumerable.Range(0, english.Length), ids);
        Assert.All(english, static text => Assert.NotEmpty(text));

        foreach (var language in LocalizationsManager.languages)
        {
            var texts = Read(language, table) ?? [];
            Assert.True(texts.Length == english.Length, $"{language} has {texts.Length} texts");
            for (var i = 0; i < texts.Length; i++)
                Assert.True(texts[i] != "" && Marks(english[i]).SequenceEqual(Marks(texts[i])), $"{language}: text {i}");
        }
    }

    [Fact]
    public void EveryPhraseIsWrittenInEveryLanguage()
    {
        var fields = typeof(Phrase).Assembly.GetTypes()
            .SelectMany(static type => type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static))
            .Where(static field => field.FieldType == typeof(Phrase));
        Assert.All(fields, static field => Assert.True(((Phrase)field.GetValue(null)!).Get() != "", $"{field.Name} has no English text"));

        var files = Directory.GetFiles(Path.Combine(Assets.Folder, "texts/en")).Select(Path.GetFileNameWithoutExtension);
        foreach (var file in files.Where(static name => !name!.StartsWith("Localization")))
        {
            var english = ReadPhrases("en", file!);
            foreach (var language in LocalizationsManager.languages)
            {
                var texts = ReadPhrases(language, file!);
                Assert.True(english.Keys.Order().SequenceEqual(texts.Keys.Order()), $"{language}/{file} has other names than en");
                foreach (var (key, text) in texts)
                    Assert.True(text != "" && Marks(english[key]).SequenceEqual(Marks(text)), $"{language}/{file}: {key}");
            }
        }
    }

    [Fact]
    public void LabelsFollowTheChosenLanguageAndMissingTextsAreEnglish()
    {
        var folder = Directory.CreateTempSubdirectory("texts").FullName;
        var shipped = Assets.Folder;
        CopyEnglish(shipped, folder);
        Files.Replace(Path.Combine(folder, "texts/de/LocalizationCommon.json"), """["SPRACHE", ""]""");
        Files.Replace(Path.Combine(folder, "texts/en/Sample.json"), """{ "Hello": "Hello {0}", "Bye": "Bye" }""");
        Files.Replace(Path.Combine(folder, "texts/de/Sample.json"), """{ "Unknown": "?", "Hello": "Hallo {0}" }""");
        Assets.Folder = folder;
        try
        {
            var title = Ui.Text("").Localize(LocalizationCommon.Language);
            var level = Ui.Text("").Localize(LocalizationCommon.Level_X, 12);
            var greeting = Ui.Text("").Localize(new Phrase("Sample", "Hello"), "Bo");
            Scenes.Active.Add(Ui.Screen("Screen").With(title, level, greeting));
            Assert.Equal(("LANGUAGE", "LEVEL 12"), (title.Text, level.Text));

            LocalizationsManager.CurrentLanguage = "de";
            Assert.Equal(("SPRACHE", "LEVEL 12"), (title.Text, level.Text));
            Assert.Equal(("Hallo Bo", "Bye"), (greeting.Text, new Phrase("Sample", "Bye").Get()));
            Assert.Equal("Vietnamese", LocalizationCommon.Get(LocalizationCommon.Language_vi));

            LocalizationsManager.CurrentLanguage = "pt"; // not spoken here
            Assert.Equal("de", LocalizationsManager.GetSystemLanguage());
        }
        finally
        {
            Assets.Folder = shipped;
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void TextsAreFoundByNameAndUnknownOnesAreEmpty()
    {
        Assert.Equal("RATE US", LocalizationCommon.Get("Rate Us"));
        Assert.Equal("Stage 3", LocalizationLiveOps.Get("stage_x", 3));
        Assert.Equal("", LocalizationCommon.Get("Cook's Kit"));
        Assert.Equal("", LocalizationCommon.Get(-1));
        Assert.Equal("", LocalizationCommon.Get(9999));
        string[] keys = ["Are you sure?", "Are_you_sure", "One-time purchase", "Level_0", "Level X", "restore_purchase"];
        Assert.Equal([191, -1, 141, 182, 107, 209], keys.Select(LocalizationCommon.GetIndex));
        Assert.Equal((49, 34), (LocalizationLiveOps.GetIndex("take_the_lead!"), LocalizationLiveOps.GetIndex("Race Join Msg")));
    }

    [Theory]
    [InlineData(LocalizedText.CaseType.UpperCase, "Bo IS OVER. THE NEXT ONE IS YOURS!")]
    [InlineData(LocalizedText.CaseType.SentenceCase, "Bo is over. The next one is yours!")]
    [InlineData(LocalizedText.CaseType.CapitalizeEachWord, "Bo Is Over. The Next One Is Yours!")]
    public void ALabelChangesTheCaseOfItsTextButNotOfItsArguments(LocalizedText.CaseType letters, string shown)
    {
        var label = Ui.Text("");
        label.Owner.Add(new LocalizationLiveOpsText { m_CaseType = letters }).Set("Race Lose Msg", "Bo");
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void ALabelKeepsItsTextWhereItIsToldTo()
    {
        Label ignoring = Ui.Text(""), unknown = Ui.Text("own"), released = Ui.Text("").Localize(LocalizationCommon.Home),
            moved = Ui.Text("");
        ignoring.Owner.Add(new LocalizationCommonText { m_IgnoredLangs = ["de"] }).Set(LocalizationCommon.Language);
        LocalizationCommon.RegisterDynamicText(unknown.Owner, "No such key");
        Scenes.Active.Add(Ui.Screen("Screen").With(ignoring, unknown, released, moved.LocalizeLiveOps(LocalizationLiveOps.team)));
        LocalizationCommon.UnregisterDynamicText(released.Owner);
        moved.Localize(LocalizationCommon.Language);
        LocalizationsManager.CurrentLanguage = "de";
        Assert.Equal(("LANGUAGE", "own", "HOME", "SPRACHE"), (ignoring.Text, unknown.Text, released.Text, moved.Text));
    }

    private static void CopyEnglish(string from, string to)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(from, "texts/en")))
            Files.Replace(Path.Combine(to, "texts/en", Path.GetFileName(file)), File.ReadAllText(file));
    }

    private static string[]? Read(string language, Type table) =>
        Assets.LoadText($"texts/{language}/{table.Name}") is { } json ? JsonHelper.ToArray<string>(json)! : null;

    private static Dictionary<string, string> ReadPhrases(string language, string file) =>
        GeneralJson.Read<Dictionary<string, string>>(Assets.LoadText($"texts/{language}/{file}") ?? "{}")!;

    /// <summary>What a translation must keep: places for values, and tags.</summary>
    private static IEnumerable<string> Marks(string text) => Mark.Matches(text).Select(static m => m.Value).Order();

    [GeneratedRegex(@"\{\d\}|<[^>]+>")]
    private static partial Regex Mark { get; }
}
