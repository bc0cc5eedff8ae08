using System.Globalization;
using Pexa;
using Vantle.Service;

namespace Analytics;

// What the service learns about the player when it has started.
public sealed partial class FirebaseManager
{
    private const string BucketKey = "ABBucket";
    private const int Buckets = 30;

    private void IntroducePlayer()
    {
        IESetUserId().Forget(nameof(FirebaseManager));
        Tracker.LogScreen("Loading First Open");
        SetUserPropertiesBucket();
    }

    /// <summary>The attribution service may need a while before it knows the device.</summary>
    private static async Task IESetUserId()
    {
        if (!ServiceLocator.Global.TryGet<IAdjustService>(out var attribution)) return;
        string? id;
        while (string.IsNullOrEmpty(id = attribution.GetAdid())) await Frames.RealSeconds(1);
        DataManager.Instance.MiscModel.SetAdjustId(id);
        RFirebaseAnalytics.SetUserId(id);
    }

    /// <summary>Draws the installation's A/B bucket once, and reports it.</summary>
    private void SetUserPropertiesBucket()
    {
        if (Preferences.GetInt(BucketKey, -1) == -1) Preferences.Set(BucketKey, new RandomSource(Dice.NewSeed()).Range(0, Buckets));
        var bucket = Preferences.GetInt(BucketKey);
        SetUserProperty("ab_bucket", bucket.ToString(CultureInfo.InvariantCulture));
        SetUserProperty("ab_bucket_group", bucket switch
        {
            >= 10 and < 20 => "bucket_two",
            >= 20 and < Buckets => "bucket_three",
            _ => "bucket_one",
        });
    }
}
