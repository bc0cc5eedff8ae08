/*
 * Plays the settings popup: its switches, the choice of a language and the links. The tests build
 * home themselves through Open, which has to be called again whenever the game was restarted or
 * the scene emptied. A language goes from its toggle through Save into the preferences, and the
 * tests look at these stages separately: what is marked, what is spoken now and what the next
 * launch will use.
 */
using LiveOps;
using LiveOps.UI;
using Vantle.UI;

namespace GameTests;

public sealed class SettingsTests : PlayerSession
{
    private void Open()
    {
        GameScenes.Define();
        HomeScene.Build(Scenes.Active);
        App.Run(.1f);
        Tap("Header/Settings");
    }

    /// <summary>
    /// Works only while the language popup is open. It is false as long as the marked language is
    /// the current one.
    /// </summary>
    private bool CanSave => App.Find("Save").Get<JustButton>()!.IsEnabled;

    private void Tap(string name)
    {
        App.Tap(name);
        App.Run(.6f);
    }

    [Fact]
    public void SwitchesAndLanguageAreThereAtTheNextLaunch()
    {
        Open();
        Assert.False(Sees("icon-vibration")); // nothing here can vibrate
        Tap("icon-music");
        Tap("icon-globe");
        Assert.False(CanSave);
        Tap("ESPAÑOL");
        Assert.Equal(("en", true), (LocalizationsManager.CurrentLanguage, CanSave)); // not yet saved
        Tap("Save");
        Assert.Equal((true, false), (App.Find("ESPAÑOL").Get<Toggle>()!.IsOn, CanSave)); // the popup stays
        Tap("Close");
        App.Run(3.1f); // records are written a little later
        KillAndRestart();
        Open();
        var saved = Data.MiscModel.data;
        // Only music was switched off. Vibration keeps its value although its switch is not shown
        // here.
        Assert.Equal((false, true, true, "es"), (saved.musicOn, saved.sfxOn, saved.vibrationOn, LocalizationsManager.CurrentLanguage));
        Tap("icon-music");
        Assert.True(Data.MiscModel.data.musicOn);
    }

    [Fact]
    public void ACrashRightAfterTheChoiceKeepsTheLanguage()
    {
        Open();
        Tap("icon-globe");
        Tap("ESPAÑOL");
        // Uses App.Tap, as the local Tap would let .6 seconds pass before the kill. The language
        // must be stored at once, unlike the other records.
        App.Tap("Save");
        KillAndRestart();
        Assert.Equal("es", LocalizationsManager.GetSystemLanguage());
    }

    [Fact]
    public void ALanguageThatWasChosenButNotSavedIsForgotten()
    {
        Open();
        Tap("icon-globe");
        Tap("ESPAÑOL");
        App.PressKey(Key.Escape);
        App.Run(.6f);
        Tap("icon-globe");
        // Opened again, the popup marks the language in use, not the choice that was dropped.
        Assert.Equal((true, false), (App.Find("ENGLISH").Get<Toggle>()!.IsOn, App.Find("ESPAÑOL").Get<Toggle>()!.IsOn));
        Assert.Equal(("en", false), (LocalizationsManager.CurrentLanguage, CanSave));
    }

    [Fact]
    public void ASavedLanguageThatTheGameDoesNotSpeakShowsAsEnglish()
    {
        Preferences.Set("CurrentLanguage", "xx");
        var loading = LocalizationsManager.InitAsync(LocalizationsManager.GetSystemLanguage());
        // The loading is not awaited; the game has to keep running for it to finish.
        App.RunUntil(() => loading.IsCompleted);
        Open();
        Tap("icon-globe");
        Assert.True(App.Find("ENGLISH").Get<Toggle>()!.IsOn);
    }

    [Fact]
    public void ALanguageWithoutAFontIsNeverShownNorForgotten()
    {
        App.HideSystemFonts();
        Preferences.Set("CurrentLanguage", "ko");
        var loading = LocalizationsManager.InitAsync(LocalizationsManager.GetSystemLanguage());
        App.RunUntil(() => loading.IsCompleted);
        Open();
        Tap("icon-globe");
        Tap("한국어");
        Assert.False(App.Find("한국어").Get<Toggle>()!.IsOn);
        // The game speaks English for now, but the stored wish stays "ko", so it can be fulfilled
        // once a font is there.
        Assert.Equal(("en", "ko"), (LocalizationsManager.CurrentLanguage, LocalizationsManager.GetSystemLanguage()));
    }

    [Fact]
    public void TheFirstVisitToOurPageBringsCoinsIntoTheCounter()
    {
        var reward = Data.RemoteConfig.open_fanpage_coin;
        // The page opens on both visits and pays on the first. So the count of opened addresses
        // follows the visit, while the coins stay at one reward.
        for (var visit = 1; visit <= 2; visit++)
        {
            Open();
            Tap("icon-friends");
            if (visit == 1)
            {
                Assert.IsType<PopupReward>(HomeUIRoot.PanelHome!.TopPanel);
                App.Run(2);
                App.PressKey(Key.Escape);
                App.Run(1);
            }
            Assert.IsType<PopupSetting>(HomeUIRoot.PanelHome!.TopPanel);
            App.PressKey(Key.Escape);
            App.Run(4);
            Assert.Equal((visit, reward, $"{reward}"),
                (App.OpenedUrls.Count, Data.PlayerData.coins, App.Find("Header/icon-coin").GetInChildren<Label>()!.Text));
            // Iterates over a copy, because destroying a root changes the list. Open then builds
            // home anew for the second visit.
            foreach (var root in Scenes.Active.Roots.ToArray()) root.Destroy();
            App.Step();
        }
        Assert.True(File.Exists(new Uri(HousePages.Privacy).LocalPath) && File.Exists(new Uri(HousePages.Terms).LocalPath)
            && File.Exists(new Uri(App.OpenedUrls[0]).LocalPath));
    }

    [Fact]
    public void ALinkThatNothingOpensIsToldAndOurPagePaysOnceItOpens()
    {
        Open();
        App.OpensUrls = Task.FromResult(false);
        foreach (var link in (SceneObject[])[App.Find("icon-friends"), App.Find("icon-mail"), .. App.Find("Links").Children])
        {
            App.Tap(link);
            App.Run(.6f);
            Assert.Equal(LocalizationCommon.Get(LocalizationCommon.No_Ads_Available), App.Find("Toast").GetInChildren<Label>()!.Text);
            // Lets the toast vanish, so that the one found after the next link is new.
            App.Run(5);
            Assert.Equal((false, 0), (Sees("Toast"), Coins));
        }
        App.OpensUrls = Task.FromResult(true);
        Tap("icon-friends");
        // The failed attempt before must not have used up the reward.
        Assert.Equal(Data.RemoteConfig.open_fanpage_coin, Coins);
    }
}
