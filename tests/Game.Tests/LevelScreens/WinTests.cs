using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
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
        GameDirector.EventDispatcher.GameActionProceeded += _actions.Add;
    }

    private static int Coins => DataManager.Instance.PlayerData.coins;

    /// <summary>The wand opened at level 10, and the cart does at 12.</summary>
    [Fact]
    public void AWinShowsTheWayToWhatOpensNext()
    {
        Win(LevelScreenStages.WinBeforeSomethingNew);
        Assert.Equal(["CHAINED GRILLS", "Opens at level 15", "2/3"],
            _app.Find("Next feature").GetAllInChildren<Label>().Select(static l => l.Text));
    }

    /// <summary>Thumbs remember places: where the free button was, no video may stand.</summary>
    [Theory]
    [InlineData("Claim", nameof(LevelScreenStages.FirstWin), nameof(LevelScreenStages.WinBeforeSomethingNew), nameof(LevelScreenStages.WinReward))]
    [InlineData("Start", nameof(LevelScreenStages.EarlyStartGame), nameof(LevelScreenStages.StartGame))]
    [InlineData("Try again", nameof(LevelScreenStages.EarlyLevelFailed), nameof(LevelScreenStages.LevelFailed))]
    public void TheFreeButtonNeverMoves(string button, params string[] stages)
    {
        var places = new HashSet<System.Numerics.Vector2>();
        foreach (var name in stages)
        {
            var stage = (Stage)typeof(LevelScreenStages).GetProperty(name)!.GetValue(null)!;
            stage.Show();
            _app.Run(stage.LookAfter + .5f);
            var place = WorldPoint.ScreenArea(_app.Find(button).Rect).Center;
            places.Add(new(MathF.Round(place.X), MathF.Round(place.Y)));
        }
        Assert.Single(places);
    }

    [Fact]
    public void AllCoinsHaveLandedBeforeTheNextLevelIsLoaded()
    {
        Win(LevelScreenStages.FirstWin);
        var counter = _app.Find("Coins").GetInChildren<Label>()!;
        Assert.Equal("2,450", counter.Text);
        _app.Tap("Claim");
        _app.RunUntil(() => _actions.Count > 0, limit: 3);
        Assert.Equal((GameActionType.LevelNext, Coins.ToString("N0")), (_actions[0], counter.Text));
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

        for (var i = 0; i < 3; i++) _app.Tap("Claim", allowOthers: true);
        _app.Run(2);
        Assert.Equal(2450 + 40, Coins);
        Assert.Equal([GameActionType.ReturnHome], _actions);
        Assert.Throws<InvalidOperationException>(() => _app.Find("PanelWinReward"));
    }
}
