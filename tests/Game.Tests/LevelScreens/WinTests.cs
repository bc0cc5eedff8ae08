/*
 * Shows the panels that end or start a level from prepared stages and checks their words, layout,
 * timing and payment. Most tests enter through Win, which runs a stage until it is worth looking
 * at and only then begins to record game actions. The test framework creates a new instance for
 * each case, so the app and the recorded actions are not shared between cases.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Stages;

namespace GameTests;

public sealed class WinTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly List<GameActionType> _actions = [];

    public void Dispose() => _app.Dispose();

    private void Win(Stage stage)
    {
        stage.Show();
        _app.Run(stage.LookAfter);
        // Subscribed after the stage has settled, so _actions holds what the test's own input
        // causes and not what the setup did.
        GameDirector.EventDispatcher.GameActionProceeded += _actions.Add;
    }

    /// <summary>
    /// Attributes accept only constants, so stages travel as property names and are looked up here
    /// by reflection. A name without a property fails at once.
    /// </summary>
    private static Stage StageOf(string name) => (Stage)typeof(LevelScreenStages).GetProperty(name)!.GetValue(null)!;

    private static int Coins => DataManager.Instance.PlayerData.coins;

    /// <summary>Mini grills came at level 11. The last win before something new says what it does.</summary>
    [Theory]
    [InlineData(nameof(LevelScreenStages.WinBeforeSomethingNew), "Opens at level 15", "3/4")]
    [InlineData(nameof(LevelScreenStages.LastWinBeforeSomethingNew), "Pick any four foods, and one opens.", "4/4")]
    public void AWinShowsTheWayToWhatOpensNext(string stage, string words, string progress)
    {
        Win(StageOf(stage));
        // The labels are compared in tree order: title, words, progress.
        Assert.Equal(["CHAINED GRILLS", words, progress], _app.Find("Next feature").GetAllInChildren<Label>().Select(static l => l.Text));
    }

    [Fact]
    public void WhatSomethingNewDoesIsSaidInOneLineOfFullSizeInEveryLanguage()
    {
        Win(LevelScreenStages.LastWinBeforeSomethingNew);
        var label = _app.Find("Next feature").GetAllInChildren<Label>().ElementAt(1);
        foreach (var language in LocalizationsManager.languages)
        {
            LocalizationsManager.Init(language);
            foreach (var feature in Enum.GetValues<FeatureAssetConfig.FeatureType>())
            {
                label.Text = LevelTexts.Of(feature).Rule.Get();
                // A label that shrank to fit would show a smaller size than its font size, and one
                // that wrapped would have more than one line. Either means the translation is too
                // long.
                Assert.True(label.ShownSize == label.FontSize && label.Lines.Count() == 1, $"{language}: {label.Text}");
            }
        }
    }

    /// <summary>Thumbs remember places: where the free button was, no video may stand.</summary>
    [Theory]
    [InlineData("Claim", nameof(LevelScreenStages.WinBeforeSomethingNew), nameof(LevelScreenStages.WinReward))]
    [InlineData("Start", nameof(LevelScreenStages.EarlyStartGame), nameof(LevelScreenStages.StartGame))]
    [InlineData("Try again", nameof(LevelScreenStages.EarlyLevelFailed), nameof(LevelScreenStages.LevelFailed))]
    public void TheFreeButtonNeverMoves(string button, params string[] stages)
    {
        // Collects the button's centre from each stage, rounded to whole units so that tiny
        // differences don't count. A single entry left in the set means it stood in the same
        // place.
        var places = new HashSet<System.Numerics.Vector2>();
        foreach (var name in stages)
        {
            var stage = StageOf(name);
            stage.Show();
            _app.Run(stage.LookAfter + .5f);
            var place = WorldPoint.ScreenArea(_app.Find(button).Rect).Center;
            places.Add(new(MathF.Round(place.X), MathF.Round(place.Y)));
        }
        Assert.Single(places);
    }

    [Fact]
    public void AClaimLeadsOnAtOnceAndTheNextLevelCountsItsCoins()
    {
        Win(LevelScreenStages.FirstWin);
        var counter = _app.Find("Coins").GetInChildren<Label>()!;
        Assert.Equal("2450", counter.Text);
        _app.Tap("Claim");
        // Checked with no further time run after the tap, since the level must lead on without
        // waiting for the coins to be counted.
        Assert.Equal([GameActionType.LevelNext], _actions);
        _app.RunUntil(() => counter.Text == $"{Coins}", limit: 4);
    }

    /// <summary>Without the buttons nobody could leave the panel, so they come whatever fails before them.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void TheCoinsAndTheirButtonsComeLastButAlways(bool fails)
    {
        // Stops ahead of the reward panel, so that its entrance can be followed from the start.
        Win(LevelScreenStages.WinBeforeSomethingNew with { LookAfter = 5 });
        if (fails)
        {
            // Without this configuration the panel fails while it builds up, and the error is
            // announced so that it doesn't fail the test.
            DataManager.Instance.RemoteConfig.leveling_config = null!;
            ExpectError("PanelWinReward");
        }
        _app.RunUntil(static () => Scenes.FindFirst<PanelWinReward>() != null);
        var window = Scenes.FindFirst<PanelWinReward>()!.Owner.Find("Window")!;
        var reward = window.Find("Reward")!.Transform;
        if (!fails)
        {
            // The next feature must have reached full size while the reward is still at scale 0,
            // which proves the order. After a failure only the arrival of the buttons is required.
            _app.RunUntil(() => window.Find("Next feature")!.Transform.LocalScale.X == 1, limit: 1);
            Assert.Equal(0, reward.LocalScale.X);
        }
        _app.RunUntil(() => reward.LocalScale.X == 1, limit: 1);
        Assert.NotNull(_app.Find("Claim"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void TheSegmentNamesTheRightButton(bool isClaim)
    {
        LevelScreenStages.WinReward.Show();
        // Set between showing the stage and running it, so the setting is in place before the
        // buttons are laid out.
        DataManager.Instance.UserSegmentConfig.is_reward_coin_button_on_right_side = isClaim;
        _app.Run(LevelScreenStages.WinReward.LookAfter);
        Assert.Equal(isClaim, _app.Find("Claim").Rect.AnchoredPosition.X > _app.Find("Claim more").Rect.AnchoredPosition.X);
    }

    [Fact]
    public void NothingShortensTheCelebration()
    {
        Win(LevelScreenStages.WinEffect);
        _app.Tap(_app.Find("PanelWinEffect"), allowOthers: true);
        _app.PressKey(Key.Escape);
        // The panel must outlive the tap and the back key by this long, then give way to the
        // reward by itself.
        _app.Run(.8f);
        Assert.NotNull(_app.Find("PanelWinEffect"));
        _app.RunUntil(static () => Scenes.FindFirst<PanelWinReward>() != null, limit: 1.5f);
    }

    [Fact]
    public void ThePointerGoesOnWhenAPressSlidesOffItsButton()
    {
        Win(LevelScreenStages.WinReward);
        var pointer = _app.Find("Coin bar/pointer").Transform;
        // The press starts on the button and ends 600 units away, so it is no click and the
        // pointer must still be moving afterwards.
        _app.DragBy(_app.Find("Claim more"), new(0, 600), seconds: 1);
        var place = pointer.LocalPosition;
        _app.Run(.2f);
        Assert.NotEqual(place, pointer.LocalPosition);
    }

    /// <summary>Hasty taps, the back key and taps beside the panel neither lose the coins nor double them.</summary>
    [Fact]
    public void AWinPaysOnceAndGoesOn()
    {
        Win(LevelScreenStages.WinReward);
        _app.PressKey(Key.Escape);
        _app.Tap(new System.Numerics.Vector2(540, 20));
        _app.Run(.5f);
        Assert.NotNull(_app.Find("PanelWinReward"));

        // Later taps may find the button gone or covered, which allowOthers tolerates. Three taps
        // must pay the 40 coins once, giving 2490, and lead home once.
        for (var i = 0; i < 3; i++) _app.Tap("Claim", allowOthers: true);
        _app.RunUntil(static () => Scenes.FindFirst<PanelWinReward>() == null, limit: 2); // at home a chest pays soon after
        Assert.Equal(2450 + 40, Coins);
        Assert.Equal([GameActionType.ReturnHome], _actions);
    }
}
