using LiveOps.UI;

namespace GameTests;

public sealed class ArrivalTests : HomeSession
{
    [Theory]
    [InlineData("Avatar", false), InlineData("Play", true)]
    public void APressEndsTheFlightsEarlyAndOneOnPlayIsObeyedThen(string pressed, bool opens)
    {
        Arrive(4);
        ComeBackAfter(() => Data.PlayerData.coins += 500);
        App.RunUntil(static () => Home.HaveFlyInsBegun);
        var sounds = new List<string>();
        App.SoundStarted += clip => sounds.Add(clip.Name);
        App.Tap(pressed, allowOthers: true);
        Assert.False(Panels.IsBusy(queueInvolved: true));
        App.Run(.2f);
        Assert.Single(sounds, "sfx_coin");
        Assert.Equal((opens, !opens), (Panels.TopPanel is PopupStartGame, Home.IsReady));
        Assert.Equal((false, Data.PlayerData.coins), (Home.TweenFXManager.IsHurrying, ShownCoins));

        if (!opens) App.Tap("Play");
        App.Run(1);
        App.PressKey(Key.Escape);
        App.Run(1);
        Assert.Equal((false, true), (Panels.IsBusy(queueInvolved: true), Home.IsReady));
    }
}
