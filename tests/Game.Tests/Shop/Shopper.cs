using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Stages;

namespace GameTests;

/// <summary>A player of the whole program in which no event but the endless sale is switched on.</summary>
public abstract class Shopper : RoadPlayer
{
    /// <summary>Starts the program and waits until home has settled, or has opened a popup by itself.</summary>
    protected void ArriveAtHome(int level, bool quietly = true, Action<DataManager>? arrange = null)
    {
        App.Step();
        var operations = Data.RemoteConfig.live_ops_operation.value;
        foreach (var field in operations.GetType().GetFields())
            if (field.GetValue(operations) is LiveOpsOperationConfig operation) operation.enabled &= operation == operations.endlessSale;
        Data.PlayerModel.SetLevel(level);
        Data.PlayerData.rated = true;
        if (quietly) OfferStages.KeepQuiet(Data);
        arrange?.Invoke(Data);
        StartProgram();
        WaitUntilHomeHasSettled();
    }

    protected void WaitUntilHomeHasSettled()
    {
        App.RunUntil(static () => HomeUIRoot.Instance is { IsReady: true } || HomeUIRoot.PanelHome?.IsBusy() == true, limit: 15);
        App.Run(1);
    }

    protected void PlayLevel()
    {
        Tap("Play");
        Tap("Start");
        WaitForLevel(Data.CurrentLevel);
        App.Run(2);
    }

    /// <summary>Taps a price, and pays on the store's card.</summary>
    protected void Buy(string button)
    {
        Tap(button);
        Tap("PAY");
        App.Run(1);
    }

    /// <summary>Taps reward popups away until the panel of this name, or none, is on top.</summary>
    protected void TakeRewards(string? backAt = null) => App.RunUntil(() =>
    {
        if (Panels.TopPanel?.Name == backAt) return true;
        App.Tap(Screen.Size * new Vector2(.5f, .02f));
        App.Run(.5f);
        return false;
    });
}
