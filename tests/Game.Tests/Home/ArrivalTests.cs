namespace GameTests;

public sealed class ArrivalTests : HomeSession
{
    [Fact]
    public void APressEndsTheFlightsEarlyAndTheNextOneCounts()
    {
        Arrive(4);
        ComeBackAfter(() => Data.PlayerData.coins += 500);
        App.RunUntil(static () => Home.HaveFlyInsBegun);
        var sounds = new List<string>();
        App.SoundStarted += clip => sounds.Add(clip.Name);
        App.Tap("Play", allowOthers: true);
        App.Run(.2f);
        Assert.True(Home.IsReady);
        Assert.False(Panels.IsBusy(queueInvolved: true));
        Assert.Single(sounds, "sfx_coin");
        Assert.False(Home.TweenFXManager.IsHurrying);

        App.Tap("Play");
        App.Run(1);
        Assert.True(Panels.IsBusy(queueInvolved: true));
        Assert.Equal(Data.PlayerData.coins, ShownCoins);
    }
}
