using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Stages;
using Vantle;
using Vantle.UI;

namespace GameTests;

/// <summary>Several features want the home screen at the same moment, and must take turns.</summary>
public sealed class CrowdedHomeTests : HomeSession
{
    private const int Level = 60;

    private static bool IsDoublingShown => Home.TweenFXManager.m_popupTweenReward.Owner.ActiveSelf;

    private static void Prepare(DataManager data)
    {
        OfferStages.KeepQuiet(data);
        Contests.GoOnline();
    }

    private void ArriveAndClear()
    {
        Arrive(Level, Prepare);
        Panels.PopAllPanels();
        App.Run(1);
    }

    [Theory]
    [InlineData("RaceButton/Face", "Frame/Join", "", nameof(PopupEditUserName))]
    [InlineData("RaceButton/Face", "Frame/Join", "Pepper", nameof(PanelRace))]
    [InlineData("WinStreakRaceButton/Face", "Ready/Join", "Pepper", nameof(PanelWinStreakRace))]
    [InlineData("MagicCauldronButton/Face", null, "", "MagicCauldronPopupWrapper")]
    public void ATapBetweenTwoScreensOfAnEventOpensNothingUnderTheSecond(string button, string? join, string name, string second)
    {
        Data.PlayerData.userName = name;
        ArriveAndClear();
        TapAndWait(button);
        if (join != null) TapAndWait(join);
        App.RunUntil(static () => Panels.TopPanel is { Transiting: false });
        if (join == null) App.Tap("Frame/Play");
        else App.PressKey(Key.Escape);
        App.Run(.05f);
        App.Tap("Header/Settings", allowOthers: true);
        App.Run(.6f);
        Assert.Equal([second], Panels.Panels.Select(static panel => panel.Name));
    }

    [Fact]
    public void ACollectionRewardDoesNotComeBetweenTheSearchAndTheRace()
    {
        Data.PlayerData.userName = "Pepper";
        ArriveAndClear();
        Panels.ShowRaceSearchComponent(queue: false);
        Data.AddCollectionPoints(12);
        Home.PageMain.CollectionItemBar.RefreshNow();
        App.Run(4);
        Assert.Equal((true, false), (Panels.TopPanel is PanelRace, IsDoublingShown));

        App.PressKey(Key.Escape);
        App.RunUntil(static () => IsDoublingShown, limit: 10);
    }

    [Fact]
    public void TheDeliveriesGiftDoesNotOpenUnderACollectionReward()
    {
        var league = Data.DeliveryChampModel;
        AtHome.Open(Level, data =>
        {
            Prepare(data);
            league.LoadDeliveryChamp();
            league.AddScore(isHard: false);
            data.AddCollectionPoints(12);
        });
        App.RunUntil(static () => IsDoublingShown);
        App.Run(1);
        App.Tap(Vector2.One);
        App.Run(.2f);
        Assert.Equal((true, null, false), (league.Joined, Panels.TopPanel, league.Saved.hasGivenInfLives));
    }
}
