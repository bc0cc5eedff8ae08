using LiveOps;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

public sealed class DeveloperToolsTests : PlayerSession
{
    [Fact]
    public void Keys_typed_in_time_end_the_level_and_the_console_changes_the_player()
    {
        var ends = new List<bool>();
        App.Step();
        DeveloperTools.Open();
        GameDirector.EventDispatcher.GameEnded += ends.Add;
        Type(.1f, Key.W, Key.I, Key.N);
        Type(.1f, Key.W, Key.X, Key.I, Key.N);
        Type(2, Key.W, Key.I, Key.N);
        Type(.1f, Key.L, Key.O, Key.S, Key.E);
        Assert.Equal([true, false], ends);

        Type(.1f, Key.F1);
        App.Tap("Coins/Value");
        Type(.1f, Key.End, Key.Backspace);
        App.TypeText("70");
        App.Run(.1f);
        Assert.Equal(70, Data.PlayerData.coins);
        Type(.1f, Key.F1, Key.F1, Key.Escape);
        Assert.Null(Scenes.FindFirst<DebugConsole>());
    }

    [Fact]
    public void A_level_changes_once_while_the_cover_is_closed()
    {
        App.Step();
        DeveloperTools.Open();
        new LevelPlayer(App).Open(3);
        Type(.1f, Key.Up, Key.Up, Key.Up);
        Assert.Equal(4, Data.PlayerData.level);
        App.Run(3);
        Type(.1f, Key.Down);
        Assert.Equal(3, Data.PlayerData.level);
    }

    private void Type(float pause, params Key[] keys)
    {
        foreach (var key in keys)
        {
            App.PressKey(key);
            App.Run(pause);
        }
    }
}
