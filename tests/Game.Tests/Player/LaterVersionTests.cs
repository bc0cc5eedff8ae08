/*
 * Hands the number 99, cast to a booster, offer, power-up and mechanic, to the code that presents,
 * teaches or looks up such things, and checks that it answers neutrally instead of throwing. The
 * first test drives popups and animations through App and reads the reported events from a
 * ReportBook; the second calls the lookups directly.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.UI;
using Runtime;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Runtime.UI;
using Stages;

namespace GameTests;

/// <summary>Data of a later version holds numbers that this one has no member for.</summary>
public sealed class LaterVersionTests : PlayerSession
{
    private const int Later = 99;
    private const IDs.Booster LaterBooster = (IDs.Booster)Later;

    [Fact]
    public void AnUnknownBoosterIsPresentedSoldAndTaughtWithoutContent()
    {
        new LevelPlayer(App).Open(14);
        var book = new ReportBook();
        // Plugged in before Init and before the popup opens, so that the popup's report lands in
        // this book.
        Vantle.Service.RFirebase.Service = book;
        Analytics.FirebaseManager.Instance.Init();
        var popup = MainScreen.Replace<PopupUnlockBooster>()!;
        popup.SetBoosterType(LaterBooster);
        App.Run(1);
        // Joining the texts checks all labels at once: one word in a single label makes the string
        // differ.
        Assert.Equal("", string.Concat(popup.Owner.Find("Frame/Booster")!.GetAllInChildren<Label>().Select(static label => label.Text)));
        Assert.Contains(book.Events, static line => line.Contains("Unlock Unknown Booster Booster"));
        MainScreen.Replace<PopupBooster>()!.SetBoosterType(LaterBooster);
        App.Run(1);

        Director.ClearAllInGamePanels();
        var button = BoosterButton.Build(LaterBooster);
        button.Owner.SetParent(App.Find("Boosters"));
        var flight = BoosterUnlockAnimation.Build();
        flight.Owner.SetParent(App.Find("Flights/Layer"));
        App.Await(flight.PlayAsync(LaterBooster, button.Rect));
        // Not awaited: the second of running below is enough for the tutorial to send its report.
        _ = button.StartBoosterTutorial();
        App.Run(1);
        Assert.Contains(book.Events, static line => line.Contains("Tutorial Unknown Booster"));
    }

    [Fact]
    public void AnUnknownOfferPowerUpOrMechanicHasAnAnswer()
    {
        App.Step();
        Assert.Equal("Offer Unknown", PopupSpecialOffer.Build((IDs.Offer)Later).TrackerString);
        Assert.Equal(0, Data.PlayerModel.GetInfDuration((IDs.PowerUp)Later));
        const FeatureAssetConfig.FeatureType mechanic = (FeatureAssetConfig.FeatureType)Later;
        Assert.False(LevelingConfig.GetFeaturePredicate(mechanic)(new LevelingConfig().GetLevel(0)!));
        Assert.Null(AssetsCollection.Instance.GetFeatureSprite(mechanic));
    }
}
