/*
 * Stands in for the ad mediation in tests: each request becomes a short line in Calls, in order,
 * and no ad is loaded or shown. The test sets HoldsAd and Refuses beforehand and compares Calls
 * afterwards.
 */
using Pexa;
using Pexa.Advertisement.Max;

namespace PexaTests;

/// <summary>Notes what it is asked and leaves the answers to the test.</summary>
internal sealed class MuteMediation : IAdMediation
{
    public readonly List<string> Calls = [];

    public MuteMediation() => IGlobalService<IAdMediation>.Register(this);

    public bool HoldsAd { get; set; }
    /// <summary>Switches at which it throws.</summary>
    public string[] Refuses { get; set; } = [];

    /// <summary>
    /// The callback goes through a delay of zero instead of being called here, so the caller's
    /// Start returns before initialization is reported.
    /// </summary>
    public void Start(MediationSettings settings, Action onInitialized) => PexaGo.Instance.InvokeDelay(onInitialized, 0);
    public void SetExtraParameter(EAdFormat format, string adId, string key, string value) => SetExtraParameter(key, value);
    public void SetExtraParameter(string key, string value)
    {
        // Throws before the line is added, so a refused key leaves no trace in Calls.
        if (Refuses.Contains(key)) throw new NotSupportedException(key);
        Calls.Add($"{key}={value}");
    }

    /// <summary>
    /// Only the first value of each segment is noted; a segment with no values would throw here.
    /// </summary>
    public void SetSegments(MediationSegments segments) => Calls.AddRange(segments.Segments.Select(static s => $"{s.Key}:{s.Values[0]}"));
    public void ShowDebugger() => Calls.Add("debugger");
    public bool IsReady(EAdFormat format, string adId) => HoldsAd;
    public void Load(EAdFormat format, string adId) => Calls.Add("load " + adId);
    public void Show(EAdFormat format, string adId) => Calls.Add("show " + adId);
    public void CreateBanner(string adId) => Calls.Add("create");
    public void ShowBanner(string adId) => Calls.Add("show");
    public void HideBanner(string adId) => Calls.Add("hide");
    public void DestroyBanner(string adId) => Calls.Add("destroy");
}
