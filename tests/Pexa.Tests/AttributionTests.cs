/*
 * Tests PexaAdjust with the test class itself as the attribution service. The constructor
 * registers it and puts the wrapper into the scene, whereupon the wrapper calls Start and hands
 * over its settings. Tests then use those settings to send answers in, and read the questions
 * counted and the event kept in _sent to see what went out.
 */
using Pexa;
using Pexa.Adjust;

namespace PexaTests;

public sealed class AttributionTests : SdkSession, IAttributionClient
{
    private readonly PexaAdjust _wrapper = new();
    private AttributionSettings? _settings;
    private AttributionEvent? _sent;
    private int _idQuestions, _campaignQuestions;

    public AttributionTests()
    {
        // Registration comes before the wrapper enters the scene, so that its first step finds a
        // client. Without that step _settings would still be null in the tests.
        IGlobalService<IAttributionClient>.Register(this);
        Scenes.Active.Add(new SceneObject { _wrapper });
        App.Step();
    }

    [Fact]
    public void AServiceThatKnowsNothingIsAskedAtAMeasuredPace()
    {
        App.Run(130);
        // About one question a second for the ad id, with room for rounding at both ends.
        // Questions about the campaign stop at 20, and blank answers leave the id null and the
        // type Organic.
        Assert.InRange(_idQuestions, 120, 131);
        Assert.Equal((20, null, ECampaignType.Organic), (_campaignQuestions, _wrapper.GetAdid(), _wrapper.GetCampaignType()));
    }

    /// <summary>
    /// Four rows contain "gg" in some case and give four different kinds, so a change in the order
    /// of the checks can turn Blended or Iap into Google.
    /// </summary>
    [Theory]
    [InlineData("Blended_GG_US", ECampaignType.Blended)]
    [InlineData("iap_gg", ECampaignType.Iap)]
    [InlineData("GG_us", ECampaignType.Google)]
    [InlineData("gg_br_campaign", ECampaignType.Ads)]
    [InlineData("my_tapjoy", ECampaignType.Tapjoy)]
    [InlineData("Organic Search", ECampaignType.Organic)]
    public void ACampaignsNameTellsItsKind(string campaign, ECampaignType type)
    {
        _settings!.OnAttributionChanged(new(campaign));
        Assert.Equal(type, _wrapper.GetCampaignType());
    }

    /// <summary>
    /// The token lies three layers deep: the receipt's Payload is JSON in a string, and its "json"
    /// is again JSON in a string. A receipt that breaks off at any layer gives an empty token, not
    /// an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"Payload":"{\"json\":\"{\\\"purchaseToken\\\":\\\"secret\\\"}\"}"}""", "secret")]
    [InlineData("""{"Payload":"no JSON"}""", "")]
    [InlineData("[]", "")]
    [InlineData(null, "")]
    public void APurchaseIsReportedNetOfTaxWhateverItsReceiptHolds(string? receipt, string token)
    {
        _wrapper.TrackEventIap(new(new("coins", "Coins", 1.99m, "EUR", "") { Receipt = receipt }));
        // The factor is 0.65 as a float widened to double, so 1.99 becomes about 1.2935. A plain
        // 0.65 would miss the exact comparison.
        Assert.Equal(
            new { Revenue = 1.99 * 0.6499999761581421, Currency = "EUR", PurchaseToken = token },
            new { Revenue = _sent!.Revenue!.Value, _sent.Currency, _sent.PurchaseToken });
        Assert.DoesNotContain(Logged(LogLevel.Info), static line => line.Contains("secret"));
    }

    [Fact]
    public void TheDebugPageListsTheNewestAnswerFirst()
    {
        _settings!.OnEventSuccess(new("older", "", "", null));
        _settings.OnEventFailure(new("newer", "", "", []));
        // (?s) lets the dot cross line ends. Forty dashes part the two answers, and the closing
        // [^-]*$ demands that none follow the last.
        Assert.Matches(@"(?s)\[1\].*FAILURE.*newer.*-{40}.*\[2\].*SUCCESS.*older[^-]*$", new AdjustDebugger().Fields[^1].GetValue());
    }

    [Fact]
    public void OnlyTheLastAnswersAreKept()
    {
        for (var i = 1; i <= 5000; i++) _settings!.OnEventSuccess(new($"{i}", "", "", []));
        // The list may grow past 100 before it is cut but must stay below 1000. New answers go to
        // its end, the reverse of the debug page.
        Assert.InRange(_wrapper.CallbackEventList.Count, 100, 999);
        Assert.Equal("5000", _wrapper.CallbackEventList[^1].EventToken);
    }

    [Fact]
    public void AResponseIsIndentedAndEscaped() => Assert.Equal(
        "{\n  \"a\": \"x\\\"\\n\",\n  \"b\": [\n    1,\n    true\n  ]\n}",
        JsonUtility.PrettyFormatJson(new() { ["a"] = "x\"\n", ["b"] = new List<object?> { 1, true } }));

    void IAttributionClient.Start(AttributionSettings settings) => _settings = settings;
    void IAttributionClient.TrackEvent(AttributionEvent attributionEvent) => _sent = attributionEvent;
    /// <summary>
    /// Keeps the purchase like a plain event and leaves onVerified uncalled, so the report must not
    /// depend on the verdict.
    /// </summary>
    void IAttributionClient.VerifyAndTrackPurchase(AttributionEvent purchase, Action<PurchaseVerification> onVerified) => _sent = purchase;
    void IAttributionClient.TrackAdRevenue(AdjustAdRevenue adRevenue) { }

    /// <summary>
    /// Answers within the call and with an empty id, which the wrapper must treat as no answer.
    /// </summary>
    void IAttributionClient.GetAdid(int timeoutMilliseconds, Action<string?> onAdid)
    {
        _idQuestions++;
        onAdid("");
    }

    void IAttributionClient.GetAttribution(Action<Attribution?> onAttribution)
    {
        _campaignQuestions++;
        onAttribution(null);
    }
}
