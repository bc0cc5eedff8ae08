using Desktop.Ads;
using Desktop.Store;
using LiveOps.UI;
using Pexa;
using Pexa.Adjust;
using Vantle.Service;

namespace Desktop.Services;

/// <summary>
/// Installs the stand-ins for all outside services. Each is one small class behind an interface of its caller: replace it here.
/// </summary>
public static class OutsideServices
{
    /// <summary>Before the first scene.</summary>
    public static void Plug(TestStoreAnswer storeAnswer = TestStoreAnswer.Ask)
    {
        LocalWorld.Plug();
        RFirebase.Service = new LocalAnalytics();
        RFirebaseCrashlytics.Service = new CrashNotes();
        RFirebaseRemote.Service = new LocalValues();
        NotificationsPlatform.Service = new LocalReminders();
        GameServices.Store = new TestStore { Answer = storeAnswer };
        GameServices.StorePage = HousePages.Social;
        IGlobalService<IAttributionClient>.Register(StandInFile.Read<LocalAttribution>(nameof(LocalAttribution)));
        var adService = new TestAds().Plug();
        adService.useOverrideAdProvider = true; // the player's segment may ask for a strategy
    }
}
