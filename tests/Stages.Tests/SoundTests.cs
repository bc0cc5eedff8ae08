using System.Text.RegularExpressions;
using LiveOps;
using Runtime;
using Vantle.UI;

namespace StageTests;

/// <summary>Listens to the game's screens.</summary>
public sealed class SoundTests
{
    /// <summary>Stages of the libraries, of developers' tools and of outside services, which are not the game's to give a sound.</summary>
    private static readonly string[] s_notOfTheGame =
    [
        "Ad", "Animation", "Arranger", "BoardLike", "Developer", "Image", "Interface", "LevelEditor", "List", "Panel", "SdkDebugger",
        "Sprite", "Store", "Text", "Theme", "ToolkitExtras", "Tween", "VantleExtras", "LevelScreen/Widgets",
    ];

    /// <summary>The hidden ways to the developers' tools, the switch that turns the sound off, and what lies beside a locked panel.</summary>
    private static readonly string[] s_meantToBeSilent =
        ["TriggerLeft", "TriggerRight", "Tester", "Version", "icon-sound", "BtnBackBackground"];

    [Fact]
    public void EveryButtonSounds()
    {
        var tried = new HashSet<string>();
        var silent = new List<string>();
        foreach (var stage in Stage.Of(typeof(Stages.AtHome).Assembly).Where(IsOfTheGame))
        {
            List<string> paths;
            using (Show(stage)) paths = [.. Buttons().Select(static button => button.Owner.Path)];
            foreach (var path in paths)
            {
                var kind = Regex.Replace(path, @"\d+", ""); // one row of a list stands for all
                if (tried.Add(kind) && !Sounds(stage, path)) silent.Add($"{stage.Name}: {path}");
            }
        }
        Assert.True(tried.Count > 200, $"Only {tried.Count} buttons were found");
        Assert.True(silent.Count == 0, string.Join('\n', silent));
    }

    /// <summary>Music is decoded while it plays. Fifty times as fast, a round ends after 249,600 frames of the device.</summary>
    [Fact]
    public void MusicSoundsTheSameInEveryRound()
    {
        const int round = 249_600 * 2, second = Stages.Earphones.Rate * 2;
        using var app = new HeadlessApp();
        var ears = new Stages.Earphones();
        var music = new AudioSource { Clip = AudioClip.Get("music_bg"), Loop = true, Pitch = 50 };
        Scenes.Active.Add(new SceneObject("Music") { ears, music });
        music.Play();
        app.Run(7.5f);
        var heard = ears.Take();
        Assert.True(heard.Max() > .1f);
        Assert.Equal(heard[second..(2 * second)], heard[(round + second)..(round + 2 * second)]);
        Assert.Equal(heard[..second].Max(), heard[round..(round + second)].Max(), .01f);
    }

    [Fact]
    public void ASoundThatWasOpenedBeforeThereWasADeviceIsHeardFromItAllTheSame()
    {
        using var app = new HeadlessApp();
        var coin = AudioClip.Get("sfx_coin");
        var ears = new Stages.Earphones();
        var source = new AudioSource();
        Scenes.Active.Add(new SceneObject("Coin") { ears, source });
        source.PlayOneShot(coin);
        app.Run(.2f);
        Assert.True(ears.Take().Max() > .1f);
    }

    private static bool IsOfTheGame(Stage stage) => !s_notOfTheGame.Any(name => $"{stage.Name}/".StartsWith(name + "/"));

    private static HeadlessApp Show(Stage stage)
    {
        var app = new HeadlessApp(540, 960);
        LocalizationsManager.Init(LocalizationsManager.DefaultLanguage);
        stage.Show();
        _ = AudioPlayer.Instance; // in the game, the splash creates it
        app.Run(stage.LookAfter + 1);
        return app;
    }

    /// <summary>Every tap gets a stage of its own, because it may close the screen.</summary>
    private static bool Sounds(Stage stage, string path)
    {
        using var app = Show(stage);
        var sounds = 0;
        app.SoundStarted += _ => sounds++;
        app.Tap(Buttons().First(button => button.Owner.Path == path));
        return sounds > 0;
    }

    /// <summary>
    /// What a tap would reach and change. Grey buttons and the chosen one of a group of tabs do nothing, and a locked tab only says why.
    /// </summary>
    private static IEnumerable<Control> Buttons() =>
        from control in Scenes.FindAll<Control>()
        where control is { IsActiveAndEnabled: true, IsInteractable: true } and IPointerClick
        where control is not (JustButton { IsEnabled: false } or Toggle { IsOn: true, Group: not null } or JustToggle { isLocked: true })
        where !s_meantToBeSilent.Contains(control.Owner.Name)
        let middle = WorldPoint.ToScreen(control.Rect, control.Rect.LocalArea.Center)
        where Input.AllAt(middle).FirstOrDefault()?.GetInParents<Control>() == control
        select control;
}
