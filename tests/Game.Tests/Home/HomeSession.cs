using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Stages;

namespace GameTests;

/// <summary>A player at home.</summary>
public abstract class HomeSession : PlayerSession
{
    protected static HomeUIRoot Home => HomeUIRoot.Instance!;
    protected static int ShownCoins => Home.TweenFXManager.GetCurrencyView(IDs.Currency.c_Coin)!.CurrentValue;

    /// <summary>Opens home and waits until the arrival is over.</summary>
    protected void Arrive(int level, Action<DataManager>? arrange = null)
    {
        AtHome.Open(level, arrange);
        App.RunUntil(static () => Home.IsReady, limit: 10);
    }

    /// <summary>Leaves home, lets something happen, and builds home again. Does not wait for the arrival.</summary>
    protected void ComeBackAfter(Action away)
    {
        AtHome.Leave();
        App.Step();
        away();
        GameScenes.Define();
        HomeScene.Build(Scenes.Active);
    }

    /// <summary>Waits until nothing flies and no popup is on the screen.</summary>
    protected void Settle()
    {
        App.Run(.3f);
        App.RunUntil(static () => !Home.TweenFXManager.Processing, limit: 10);
    }

    /// <summary>Watches the test video that is playing for so long, and closes it.</summary>
    protected void WatchVideo(float seconds)
    {
        App.Run(seconds);
        App.Tap("Ad/Close");
        App.Run(.5f);
    }
}
