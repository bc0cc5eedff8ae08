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
    public void Every_text_has_its_place_in_every_language(Type table)
    {
        var english = Read("en", table)!;
        var ids = table.GetFields(BindingFlags.Public | BindingFlags.Static).Where(static f => f.IsLiteral)
            .Select(static f => (int)f.GetRawConstantValue()!);
        Assert.Equal(Enumerable.Range(0, english.Length), ids);
        Assert.All(english, static text => Assert.NotEmpty(text));

        foreach (var language in LocalizationsManager.languages)
        {
            var texts = Read(language, table) ?? [];
            Assert.True(texts.Length <= english.Length, language);
            for (var i = 0; i < texts.Length; i++)
                if (texts[i].Length > 0) Assert.Equal(Marks(english[i]), Marks(texts[i]));
        }
    }

    [Fact]
    public void Labels_follow_the_chosen_language_and_missing_texts_are_English()
    {
        var folder = Directory.CreateTempSubdirectory("texts").FullName;
        var shipped = Assets.Folder;
        CopyEnglish(shipped, folder);
        Files.Replace(Path.Combine(folder, "texts/de/LocalizationCommon.json"), """["SPRACHE", ""]""");
        Assets.Folder = folder;
        try
        {
            var title = Ui.Text("").Localize(LocalizationCommon.Language);
            var level = Ui.Text("").Localize(LocalizationCommon.Level_X, 12);
            Scenes.Active.Add(Ui.Screen("Screen").With(title, level));
            Assert.Equal(("LANGUAGE", "LEVEL 12"), (title.Text, level.Text));

            LocalizationsManager.CurrentLanguage = "de";
            Assert.Equal(("SPRACHE", "LEVEL 12"), (title.Text, level.Text));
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
    public void Texts_are_found_by_name_and_unknown_ones_are_empty()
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
    public void A_label_changes_the_case_of_its_text_but_not_of_its_arguments(LocalizedText.CaseType letters, string shown)
    {
        var label = Ui.Text("");
        label.Owner.Add(new LocalizationLiveOpsText { m_CaseType = letters }).Set("Race Lose Msg", "Bo");
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void A_label_keeps_its_text_where_it_is_told_to()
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

    /// <summary>What a translation must keep: places for values, and tags.</summary>
    private static IEnumerable<string> Marks(string text) => Mark.Matches(text).Select(static m => m.Value).Order();

    [GeneratedRegex(@"\{\d\}|<[^>]+>")]
    private static partial Regex Mark { get; }
}
