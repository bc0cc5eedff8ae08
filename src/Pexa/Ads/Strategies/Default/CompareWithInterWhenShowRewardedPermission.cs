namespace Pexa.Advertisement.Max;

/// <summary>Whether an interstitial that earns more may take a video's place. Remote values say so, once for the run.</summary>
public sealed class CompareWithInterWhenShowRewardedPermission
{
    public const string RemoteConfigKey = "compare_with_inter_when_show_rewarded_permission";

    public bool CanCompare { get; private set; }

    public void Init() => PexaGo.SStartRoutine(Ask());

    private IEnumerator Ask()
    {
        yield return RemoteConfigUtility.WaitForRemoteConfig();
        CanCompare = RemoteConfigUtility.GetRemoteConfigData(RemoteConfigKey, "0") == "1";
    }
}
