/*
 * Holds a pair of tokens for each mobile system and picks one by the running platform at each
 * read, so that PexaAdjust can ask for a token without knowing where it runs.
 */
namespace Pexa.Adjust;

/// <summary>The game's tokens at the attribution service.</summary>
public sealed class AdjustConfig : ScriptableSetting<AdjustConfig>
{
    public string appTokenAndroid = "", iapTokenAndroid = "", appTokenIos = "", iapTokenIos = "";
    public AttributionEnvironment environment = AttributionEnvironment.Production;

    public string AppToken => OfPlatform(appTokenIos, appTokenAndroid);
    /// <summary>The token of the event that reports a purchase.</summary>
    public string IapToken => OfPlatform(iapTokenIos, iapTokenAndroid);
    public AttributionEnvironment Environment => environment;
    public string DebugInfo => $"AppToken: {AppToken}\nIapToken: {IapToken}";

    /// <summary>
    /// Windows yields an empty token instead of failing; a platform outside the three throws as
    /// soon as a token or DebugInfo is read.
    /// </summary>
    private static string OfPlatform(string ios, string android) => Utility.Platform switch
    {
        EPlatform.Ios => ios,
        EPlatform.Android => android,
        EPlatform.Windows => "",
        _ => throw new ArgumentOutOfRangeException(nameof(Utility.Platform)),
    };
}
