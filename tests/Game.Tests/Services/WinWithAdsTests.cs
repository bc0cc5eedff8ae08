using Analytics;
using Desktop.Services;
using Stages;

namespace GameTests;

/// <summary>A won level with the services that the program plugs in.</summary>
public sealed class WinWithAdsTests : PlayerSession
{
    private int Win()
    {
        App.Step();
        OutsideServices.Plug();
        FirebaseManager.Instance.Init();
        LevelScreenStages.WinReward.Show();
        App.Run(LevelScreenStages.WinReward.LookAfter);
        return Data.PlayerData.coins;
    }

    [Fact]
    public void TheCoinsComeAfterTheInterstitial()
    {
        var before = Win();
        App.Tap("Claim");
        App.Run(1.5f);
        Assert.Equal(before, Data.PlayerData.coins);
        App.Tap("Ad/Close");
        App.Run(1);
        Assert.Equal(before + 40, Data.PlayerData.coins);
    }

    [Fact]
    public void AVideoMultipliesThem()
    {
        var before = Win();
        App.Tap("Claim more");
        App.Run(6);
        App.Tap("Ad/Close");
        App.Run(1);
        Assert.InRange(Data.PlayerData.coins, before + 80, before + 200);
    }

    [Fact]
    public void AVideoThatWasLeftEarlyStillLetsThePlayerClaim()
    {
        var before = Win();
        App.Tap("Claim more");
        App.Run(2);
        App.Tap("Ad/Close");
        App.Run(1);
        Assert.Equal(before, Data.PlayerData.coins);
        App.Tap("Claim");
        App.Run(1.5f);
        App.Tap("Ad/Close");
        App.Run(1);
        Assert.Equal(before + 40, Data.PlayerData.coins);
    }
}
