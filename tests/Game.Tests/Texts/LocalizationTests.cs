/*
 * Guards the game's texts in two ways. Some tests read the shipped files and compare every
 * language with English for number, names and placeholders; the others drive the running tables
 * and labels through language changes, damaged files and unknown names. The tables
 * LocalizationCommon, LocalizationLiveOps and LocalizationNotif find texts by number, while a
 * Phrase finds them by file and name. Tables, language and asset folder are static, so a test that
 * redirects the folder has to put it back.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using LiveOps;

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
        // A constant is the position of its text in the file, so the constants must count 0, 1, 2
        // and on without a gap, one for each English text.
        Assert.Equal(Enumerable.Range(0, english.Length), Numbers(table).Select(static constant => constant.Number));
        // The nested ID enum repeats the same names and numbers after NONE, which is -1.
        Assert.Equal(Numbers(table).Prepend(("NONE", -1)), Numbers(table.GetNestedType("ID")!));
        Assert.All(english, static text => Assert.NotEmpty(text));

        foreach (var language in LocalizationsManager.languages)
        {
            // A missing file counts as an empty table, so it fails on the length below with the
            // language named.
            var texts = Read(language, table) ?? [];
            Assert.True(texts.Length == english.Length, $"{language} has {texts.Length} texts");
            for (var i = 0; i < texts.Length; i++)
                Assert.True(texts[i] != "" && Marks(english[i]).SequenceEqual(Marks(texts[i])), $"{language}: text {i}");
        }
    }

    [Fact]
    public void EveryPhraseOfFeaturesAndModulesIsWrittenInEveryLanguage()
    {
        // Collects the static Phrase fields of the two assemblies. A field's name must be a key in
        // some English file, whichever that is.
        var fields = new[] { typeof(Phrase), typeof(Desktop.Store.TestStore) }.SelectMany(static type => type.Assembly.GetTypes())
            .SelectMany(static type => type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static))
            .Where(static field => field.FieldType == typeof(Phrase));
        // The language stays open as {0}, so one pattern such as "texts/{0}/Sample.json" serves
        // every language.
        var files = Directory.GetFiles(Path.Combine(Assets.Folder, "texts/en")).Select(static f => "texts/{0}/" + Path.GetFileName(f));
        var names = files.SelectMany(static file => ReadPhrases(string.Format(file, "en")).Keys).ToHashSet();
        Assert.All(fields, field => Assert.True(names.Contains(field.Name), $"{field.Name} has no English text"));

        foreach (var file in files.Append("modules/texts/{0}"))
        {
            var english = ReadPhrases(string.Format(file, "en"));
            foreach (var path in LocalizationsManager.languages.Select(language => string.Format(file, language)))
            {
                var texts = ReadPhrases(path);
                // Sorted keys are compared as a whole, so a missing name and a surplus one both
                // fail.
                Assert.True(english.Keys.Order().SequenceEqual(texts.Keys.Order()), $"{path} has other names than the English file");
                foreach (var (key, text) in texts)
                    Assert.True(text != "" && Marks(english[key]).SequenceEqual(Marks(text)), $"{path}: {key}");
            }
        }
    }

    /// <summary>Whoever has such a system need not look for the language in the settings.</summary>
    [Fact]
    public void EveryLanguageIsTheFirstOneOfSomeSystem()
    {
        // The system language is shared state, so it is put back after the loop has tried each
        // value.
        var usual = Application.Language;
        var first = new HashSet<string>();
        foreach (var system in Enum.GetValues<SystemLanguage>())
        {
            Application.Language = system;
            first.Add(LocalizationsManager.GetSystemLanguage());
        }
        Application.Language = usual;
        Assert.All(LocalizationsManager.languages, language =>
            Assert.True(first.Contains(language), $"No system begins in {language} (LocalizationsManager.GetSystemLanguage)"));
    }

    [Fact]
    public void LabelsFollowTheChosenLanguageAndMissingOrDamagedTextsAreEnglish()
    {
        var folder = Directory.CreateTempSubdirectory("texts").FullName;
        var shipped = Assets.Folder;
        // Only the English tables are copied, so the only German texts are the ones written below.
        CopyEnglish(shipped, folder);
        // The list breaks off inside its third text. Two are whole, "SPRACHE" and an empty one,
        // which is the 2 in the expected error.
        Files.Replace(Path.Combine(folder, "texts/Localizations/LocalizationCommon_de.json"), """["SPRACHE", "", "Engl""");
        Files.Replace(Path.Combine(folder, "texts/en/Sample.json"), """{ "Hello": "Hello {0}", "Bye": "Bye" }""");
        Files.Replace(Path.Combine(folder, "texts/de/Sample.json"), """{ "Unknown": "?", "Hello": "Hallo {0}" }""");
        Files.Replace(Path.Combine(folder, "texts/en/Torn.json"), """{ "Hello": "Hello", "Bye": "By""");
        Files.Replace(Path.Combine(folder, "texts/de/Torn.json"), """{ "Hello": "Hallo", "Bye": "Tsc""");
        Assets.Folder = folder;
        try
        {
            // The labels are made while the language is English, so their later texts show that
            // they follow the switch.
            var title = Ui.Text("").Localize(LocalizationCommon.Language);
            var level = Ui.Text("").Localize(LocalizationCommon.Level_X, 12);
            var greeting = Ui.Text("").Localize(new Phrase("Sample", "Hello"), "Bo");
            Scenes.Active.Add(Ui.Screen("Screen").With(title, level, greeting));
            Assert.Equal(("LANGUAGE", "LEVEL 12"), (title.Text, level.Text));

            TestLog.ExpectError("Only 2 texts of Localizations/LocalizationCommon_de can be read");
            LocalizationsManager.CurrentLanguage = "de";
            // Level_X lies beyond the torn German list and keeps its English text.
            Assert.Equal(("SPRACHE", "LEVEL 12"), (title.Text, level.Text));
            // "Hallo {0}" comes from the German file; "Bye" is missing there and is taken from the
            // English one.
            Assert.Equal(("Hallo Bo", "Bye"), (greeting.Text, new Phrase("Sample", "Bye").Get()));
            Assert.Equal("Vietnamese", LocalizationCommon.Get(LocalizationCommon.Language_vi));
            TestLog.ExpectError("Only 1 texts of de/Torn can be read");
            TestLog.ExpectError("Only 1 texts of en/Torn can be read");
            // "Hello" was whole in German. "Bye" is cut off in both files, so the phrase's own
            // name is shown, not the torn "By" or "Tsc".
            Assert.Equal(("Hallo", "Bye"), (new Phrase("Torn", "Hello").Get(), new Phrase("Torn", "Bye").Get()));

            LocalizationsManager.CurrentLanguage = "pt"; // not spoken here
            Assert.Equal("de", LocalizationsManager.GetSystemLanguage());
        }
        finally
        {
            // The folder is put back before the temporary one is deleted, so the assets never
            // point to a place that is gone.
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
        // The type of the out variable chooses the overload. The tuple is evaluated from left to
        // right, so found is set before it is read.
        Assert.Equal(("Day 2", LocalizationCommon.ID.Day_X), (LocalizationCommon.Get("Day X", out LocalizationCommon.ID found, 2), found));
        // A space and an underscore are not interchangeable: "Day X" is found, "Day_X" gives an
        // empty text and -1.
        Assert.Equal(("", -1), (LocalizationCommon.Get("Day_X", out int index), index));
        Assert.Equal("", LocalizationCommon.Get(LocalizationCommon.ID.NONE));
        // A number outside the table gives an empty text instead of an exception.
        Assert.Equal("", LocalizationCommon.Get(9999));
        string[] keys = ["Are you sure?", "Are_you_sure", "One-time purchase", "Level_0", "Level X", "restore_purchase"];
        Assert.Equal([191, -1, 141, 182, 107, 209], keys.Select(LocalizationCommon.GetIndex));
        Assert.Equal((49, 34), (LocalizationLiveOps.GetIndex("take_the_lead!"), LocalizationLiveOps.GetIndex("Race Join Msg")));
    }

    /// <summary>
    /// "Bo" keeps its small "o" even in upper case, so the letters are changed in the text and not
    /// in the argument. Sentence case starts again after each full stop.
    /// </summary>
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
        // Each label has its own reason: one ignores German, one has an unknown key, one is
        // unregistered, and one passes from the LiveOps table to the common one.
        Label ignoring = Ui.Text(""), unknown = Ui.Text("own"), released = Ui.Text(""), moved = Ui.Text("");
        ignoring.Owner.Add(new LocalizationCommonText { m_IgnoredLangs = ["de"] }).Set(LocalizationCommon.Language);
        unknown.Owner.Add(new LocalizationCommonText()).Set("No such key");
        LocalizationCommon.RegisterDynamicText(released.Owner, LocalizationCommon.Home);
        Scenes.Active.Add(Ui.Screen("Screen").With(ignoring, unknown, released, moved.LocalizeLiveOps(LocalizationLiveOps.team)));
        LocalizationCommon.UnregisterDynamicText(released.Owner);
        // The later table must win for good; if the label still listened to the first, the switch
        // could bring back the team text.
        moved.Localize(LocalizationCommon.Language);
        LocalizationsManager.CurrentLanguage = "de";
        // Anonymous objects compare by value, and a failure shows the property names, which tell
        // the labels apart.
        Assert.Equal(
            new { IgnoringText = "LANGUAGE", UnknownText = "own", ReleasedText = "HOME", MovedText = "SPRACHE" },
            new { IgnoringText = ignoring.Text, UnknownText = unknown.Text, ReleasedText = released.Text, MovedText = moved.Text });
    }

    [Fact]
    public void LabelsOnTheBoardHiddenLabelsAndDynamicTextsFollowTheLanguage()
    {
        var onBoard = new WorldText();
        Label hidden = Ui.Text("").Localize(LocalizationCommon.Language), dynamic = Ui.Text(""), destroyed = Ui.Text("");
        Scenes.Active.Add(new SceneObject("Sign") { onBoard, new LocalizationCommonText { LocalizedIDString = "Play" } });
        Scenes.Active.Add(Ui.Screen("Screen").With(hidden, dynamic, destroyed));
        LocalizationCommon.RegisterDynamicText(destroyed.Owner, "Play");
        LocalizationCommon.RegisterDynamicText(dynamic.Owner, "Play");
        // Registering the same object again replaces its first text, so it shows "Day 3" and not
        // "PLAY".
        LocalizationCommon.RegisterDynamicText(dynamic.Owner, "Day X", "3");
        Assert.Equal(("PLAY", "Day 3"), (onBoard.Text, dynamic.Text));

        destroyed.Owner.DestroyNow();
        hidden.Owner.SetActive(false);
        dynamic.Owner.SetActive(false);
        LocalizationsManager.CurrentLanguage = "de";
        // Only this label is switched on again. The dynamic one stays inactive and must still have
        // changed to "Tag 3".
        hidden.Owner.SetActive(true);
        Assert.Equal(
            new { OnBoardText = "SPIELEN", HiddenText = "SPRACHE", DynamicText = "Tag 3", DestroyedText = "PLAY" },
            new { OnBoardText = onBoard.Text, HiddenText = hidden.Text, DynamicText = dynamic.Text, DestroyedText = destroyed.Text });
    }

    [Fact]
    public void TablesLoadInTurnOnceForEachLanguageAndKeepTheirTextsWithoutAFile()
    {
        // Every event adds its mark, so the string holds both the order and the number of
        // notifications.
        var told = "";
        LocalizationNotif.OnLanguageChanged += () => told += "N";
        LocalizationCommon.OnLanguageChanged += () => told += "C";
        LocalizationLiveOps.OnLanguageChanged += () => told += "L";
        LocalizationsManager.OnLanguageChanged += () => told += "!";
        var loading = LocalizationsManager.InitAsync("vi");
        // The call returns before anything is loaded, so no language is set yet.
        Assert.Equal(-1, LocalizationCommon.CurLangIndex);
        _app.RunUntil(() => loading.IsCompleted);
        LocalizationsManager.CurrentLanguage = "vi";
        LocalizationCommon.Init();
        // Choosing "vi" again and calling Init add no marks, because the tables are already loaded
        // in that language.
        Assert.Equal(("NCL!", 8), (told, LocalizationCommon.CurLangIndex));

        // One table can change alone: only "C" is added, and LiveOps stays at index 8.
        LocalizationCommon.CurrentLanguage = "id";
        Assert.Equal(
            new { Told = "NCL!C", Language = "id", CurLangIndex = 8 },
            new { Told = told, Language = LocalizationCommon.GetLanguage(9), LocalizationLiveOps.CurLangIndex });

        LocalizationsManager.SetFolder("Elsewhere");
        LocalizationsManager.CurrentLanguage = "de";
        // The new folder has no German file. The manager still tells of the change, but no table
        // does, and the common one keeps its Indonesian text.
        Assert.Equal(("NCL!C!", "BAHASA"), (told, LocalizationCommon.Get(LocalizationCommon.Language)));

        Assets.Register("Elsewhere/LocalizationCommon_fr.txt", static () => """["PARLER"]""");
        LocalizationsManager.UseCatalogue(true);
        LocalizationsManager.CurrentLanguage = "fr";
        // With the catalogue the text arrives some frames later, so the app has to run before it
        // is read.
        _app.Run(.1f);
        Assert.Equal(("PARLER", 2), (LocalizationCommon.Get(LocalizationCommon.Language), LocalizationLiveOps.CurLangIndex));
        // GetJsonList takes no partial list, so Read above cannot mistake a torn file for a
        // shorter one.
        Assert.ThrowsAny<Exception>(static () => LocalizationCommon.GetJsonList("[\"cut"));
    }

    private static void CopyEnglish(string from, string to)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(from, "texts/Localizations"), "*_en.json"))
            Files.Replace(Path.Combine(to, "texts/Localizations", Path.GetFileName(file)), File.ReadAllText(file));
    }

    /// <summary>
    /// Returns null if the file does not exist, which callers must tell apart from an empty list.
    /// </summary>
    private static string[]? Read(string language, Type table) =>
        Assets.LoadText($"texts/Localizations/{table.Name}_{language}") is { } json ? LocalizationCommon.GetJsonList(json) : null;

    /// <summary>Leaves out the modules' texts that the game's own table answers.</summary>
    private static Dictionary<string, string> ReadPhrases(string path) =>
        GeneralJson.Read<Dictionary<string, string>>(Assets.LoadText(path) ?? "{}")!
            .Where(entry => !path.StartsWith("modules") || LocalizationLiveOps.GetIndex(entry.Key) < 0).ToDictionary();

    /// <summary>
    /// IsLiteral keeps only constants, and the static filter leaves out an enum's own value field,
    /// so this serves both a table class and its ID enum.
    /// </summary>
    private static IEnumerable<(string Name, int Number)> Numbers(Type type) =>
        from field in type.GetFields(BindingFlags.Public | BindingFlags.Static)
        where field.IsLiteral
        select (field.Name, (int)field.GetRawConstantValue()!);

    /// <summary>What a translation must keep: places for values, and tags.</summary>
    private static IEnumerable<string> Marks(string text) => Mark.Matches(text).Select(static m => m.Value).Order();

    /// <summary>
    /// Matches a one-digit place such as {0} and any tag such as &lt;b&gt;. Marks sorts the
    /// matches, so a translation may move them but not lose, add or alter one.
    /// </summary>
    [GeneratedRegex(@"\{\d\}|<[^>]+>")]
    private static partial Regex Mark { get; }
}
