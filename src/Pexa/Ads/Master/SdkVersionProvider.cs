namespace Pexa.Advertisement.Max;

/// <summary>The version of the SDK's ad library.</summary>
public static class SdkVersionProvider
{
    public const string SdkVersion = "4.10.2";
}
