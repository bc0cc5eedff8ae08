/*
 * Plays an attribution service without any network. Requests are answered through Answer, which
 * waits AnswerSeconds of unscaled time or drops the answer when IsSilent is set. Revenue from
 * purchases and ads goes to WriteRevenue directly, so it reaches the file even when the service is
 * silent.
 */
using Engine;
using Pexa;
using Pexa.Adjust;

namespace Desktop.Services;

/// <summary>Stands in for the attribution service: names the campaign of its settings file, and writes revenue into a file.</summary>
public sealed class LocalAttribution : IAttributionClient
{
    /// <summary>In the data folder, one line for each purchase and each ad.</summary>
    public const string RevenueFile = "revenue.txt";

    /// <summary>
    /// Null until Start; an event tracked before that is still written, and its success is reported
    /// only if Start has come by the time of the answer.
    /// </summary>
    private AttributionSettings? _settings;

    public string Campaign { get; set; } = "Organic";
    public float AnswerSeconds { get; set; }
    /// <summary>A silent service never answers.</summary>
    public bool IsSilent { get; set; }

    private static string Timestamp => Time.UtcNow.ToString("u");

    public void Start(AttributionSettings settings) => _settings = settings;

    /// <summary>
    /// The timeout plays no role here: AnswerSeconds alone sets the wait.
    /// </summary>
    public void GetAdid(int timeoutMilliseconds, Action<string?> onAdid) => Answer(() => onAdid(LocalAnalytics.InstallationId));

    /// <summary>
    /// Campaign is read when the answer is given, so a change during the wait still counts.
    /// </summary>
    public void GetAttribution(Action<Attribution?> onAttribution) => Answer(() => onAttribution(new(Campaign)));

    public void TrackEvent(AttributionEvent attributionEvent)
    {
        // An event without revenue adds no line but is answered like the others.
        if (attributionEvent.Revenue is { } revenue)
            WriteRevenue("purchase", revenue, attributionEvent.Currency, attributionEvent.ProductId);
        var response = new Dictionary<string, object?> { ["revenue"] = attributionEvent.Revenue };
        var answer = new EventAnswer(attributionEvent.EventToken, Timestamp, "Event tracked", response);
        Answer(() => _settings?.OnEventSuccess(answer));
    }

    public void VerifyAndTrackPurchase(AttributionEvent purchase, Action<PurchaseVerification> onVerified)
    {
        // The purchase is tracked before its token is looked at, so one that fails verification
        // has its revenue in the file as well.
        TrackEvent(purchase);
        var hasToken = purchase.PurchaseToken.Length > 0;
        Answer(() => onVerified(hasToken ? new("success", 200, "Verified") : new("not_verified", 400, "No purchase token")));
    }

    public void TrackAdRevenue(AdjustAdRevenue adRevenue) =>
        WriteRevenue(adRevenue.Placement, adRevenue.Revenue, adRevenue.Currency, adRevenue.Unit);

    private void Answer(Action answer)
    {
        // Silence is checked at the time of the question; answers already on their way still
        // arrive.
        if (!IsSilent) AnswerLater().Forget(nameof(LocalAttribution));

        async Task AnswerLater()
        {
            await Frames.UnscaledSeconds(AnswerSeconds);
            answer();
        }
    }

    private static void WriteRevenue(string kind, double revenue, string currency, string source)
    {
        try
        {
            Directory.CreateDirectory(Files.DataFolder);
            // Invariant, so that the decimal point does not depend on the system's language.
            // Padding keeps the columns straight: "purchase" gets six blanks, and 4.99 becomes "
            // 4.9900".
            var line = FormattableString.Invariant($"{Timestamp}  {kind,-14}  {revenue,8:F4} {currency}  {source}\n");
            File.AppendAllText(Files.InData(RevenueFile), line);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Revenue cannot be written: " + error.Message);
        }
    }
}
