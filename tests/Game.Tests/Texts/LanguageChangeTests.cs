/*
 * Changes the language while Home is open and looks for leftovers and bad line breaks. One test
 * collects Japanese labels from every tab before and after a switch to German; the other goes
 * through all languages and looks at how the level signs wrap.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Stages;

namespace GameTests;

public sealed class LanguageChangeTests : PlayerSession
{
    [Theory]
    [InlineData(16, false), InlineData(28, true), InlineData(48, false)]
    public void NoWordOfTheOldLanguageStaysOnAnyPageOfHome(int level, bool hasWholeCollection)
    {
        LocalizationsManager.Init("jp");
        var home = AtHome.Open(level, OfferStages.KeepQuiet);
        App.RunUntil(() => home.IsReady);
        HomeUIRoot.PanelHome!.PopAllPanels();
        DataManager.Instance.QuestsModel.data.collection.end = hasWholeCollection;
        Scenes.FindFirst<CollectionItemProgressBar>()?.RefreshNow();
        // Japanese must be found before the switch, or finding none after it would prove nothing.
        Assert.NotEmpty(JapaneseOnThePages(home));

        LocalizationsManager.CurrentLanguage = "de";
        var left = JapaneseOnThePages(home);
        Assert.True(left.Count == 0, string.Join('\n', left));
    }

    private HashSet<string> JapaneseOnThePages(HomeUIRoot home)
    {
        var found = new HashSet<string>();
        // False sorts before true, so Main is visited first and the other tabs follow.
        foreach (var tab in Enum.GetValues<SnapScrollPage.Tab>().OrderBy(static tab => tab != SnapScrollPage.Tab.Main))
        {
            home.SetPage(tab);
            // Gives the page time to arrive and fill before its labels are read.
            App.Run(1.2f);
            found.UnionWith(
                from label in Scenes.FindAll<Label>()
                // Players' names are plain text, and may be in any script.
                where label.RichText && label.Text.AsSpan().ContainsAnyInRange('ぁ', '龯')
                select $"{label.Text} in {label.Owner.Path}");
        }
        home.SetPage(SnapScrollPage.Tab.Main);
        App.Run(1);
        return found;
    }

    [Fact]
    public void TheStallsSignsBreakNoWordInAnyLanguage()
    {
        AtHome.Open(4, OfferStages.KeepQuiet);
        foreach (var language in LocalizationsManager.languages.Reverse())
        {
            LocalizationsManager.CurrentLanguage = language;
            App.Step();
            // With an empty argument only the word remains: "LEVEL {0}" becomes "LEVEL " and is
            // trimmed to "LEVEL".
            var word = LocalizationCommon.Get(LocalizationCommon.Level_X, "").Trim();
            var signs = Scenes.FindAll<LevelCase>().Select(static sign => sign.Owner.GetInChildren<Label>()!)
                .Where(static l => l.Text != "");
            foreach (var sign in signs)
                Assert.Contains(word, sign.Lines.Select(static line => string.Concat(line.Where(char.IsLetter))));
        }
    }
}
