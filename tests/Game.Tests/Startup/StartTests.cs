/*
 * Checks the start of the game: the order of its states and what reaches the crash service, that
 * rehearsing parts behind the splash leaves no trace, and that hashes of scene paths stay the same
 * between launches.
 */
using LiveOps;
using LiveOps.Splash;
using LiveOps.Utility;
using Vantle.Service;
using static LiveOps.GameBoostrap.InitState;

namespace GameTests;

public sealed class StartTests : PlayerSession
{
    private sealed class Notes : ICrashService
    {
        public readonly List<string> Lines = [];
        public readonly Dictionary<string, string> Keys = [];

        public void Log(string message) => Lines.Add(message);
        public void SetCustomKey(string key, string value) => Keys[key] = value;
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void TheStatesComeOnceAndInOrderWhateverFails(bool textsFail)
    {
        if (textsFail) ExpectError("no texts");
        // The level has to survive the restart: it comes back as the crash key "level" with the
        // value "7".
        Data.PlayerModel.SetLevel(7);
        App.Step();
        KillAndRestart();
        var notes = new Notes();
        var states = new List<GameBoostrap.InitState>();
        RFirebaseCrashlytics.Service = notes;
        if (textsFail) LocalizationsManager.OnLanguageChanged += static () => throw new InvalidDataException("no texts");
        GameScenes.Open();
        App.RunUntil(static () => GameBoostrap.Instance != null);
        // The listener can be attached only once the instance exists, and before the first state,
        // or that one would be missing.
        GameBoostrap.Instance!.onInitStateChanged = states.Add;
        // A second bootstrap in the scene must not make any state come twice.
        var second = new SceneObject("Second") { new GameBoostrap() };
        Scenes.Active.Add(second);

        App.RunUntil(static () => Scenes.Active.Name == "Home", limit: 5);
        Assert.Equal([InitServices, InitPlayerData, CheckNewVersion, Finished], states);
        // The failing language listener is reported under WaitForOnline, yet the list of states is
        // the same as in a good start.
        Assert.Equal(textsFail,
            notes.Lines.Exists(static l => l.StartsWith("GameBoostrap.InitializeAsync failed at state WaitForOnline: ")));
        Assert.Equal(("7", "us_Ads"), (notes.Keys["level"], notes.Keys["userSegment"]));
    }

    [Fact]
    public void NothingRemainsOfWhatTheSplashScreenRehearses()
    {
        var dice = Dice.State;
        App.SoundStarted += static clip => Assert.Fail($"{clip} sounds");

        // ToList builds every part right now, and only weak references are kept, so the test
        // itself keeps none of them alive.
        var parts = Rehearsal.Parts.Select(static build => new WeakReference(build())).ToList();
        App.Step();
        GC.Collect();

        // A listener, a tween or a static instance would keep its part alive.
        Assert.All(parts, static part => Assert.Null(part.Target));
        // Rehearsing must not draw from the game's random sequence, or later results would shift.
        Assert.Equal(dice, Dice.State);
    }

    [Fact]
    public void APlaceHasTheSameNumberInEveryLaunch()
    {
        var coins = new SceneObject("Coins");
        _ = new SceneObject("Canvas") { new SceneObject("Header") { coins } };
        Assert.Equal("Canvas/Header/Coins", GameHelper.GetHierarchyPath(coins.Transform));
        // The numbers are fixed because string.GetHashCode differs from one .NET process to the
        // next. The empty string gives the FNV offset basis, and "é" is hashed in one step as the
        // character 0xE9, not as its two UTF-8 bytes.
        Assert.Equal([2166136261, 3826002220, 1812687940], new[] { "", "a", "é" }.Select(GameHelper.Fnv1aHash32));
    }
}
