namespace Pexa;

/// <summary>Without an ad service the game shows no ads.</summary>
public sealed class AdServiceValidator : IValidatorService<IAdService>
{
    public EValidatorLevel Level => EValidatorLevel.Error;
}

/// <summary>Without this permission interstitials may always load.</summary>
public sealed class AdInterstitialLoadPermissionValidator : IValidatorService<IAdInterstitialLoadPermission>
{
    public EValidatorLevel Level => EValidatorLevel.Warning;
}

/// <summary>Without this permission videos may always load.</summary>
public sealed class AdRewardedLoadPermissionValidator : IValidatorService<IAdRewardedLoadPermission>
{
    public EValidatorLevel Level => EValidatorLevel.Warning;
}

/// <summary>Without this status the SDK shows ads also to players who have paid to remove them.</summary>
public sealed class RemoveAdsStatusValidator : IValidatorService<IRemoveAdsStatus>
{
    public EValidatorLevel Level => EValidatorLevel.Warning;
}

/// <summary>Without analytics the SDK reports nothing.</summary>
public sealed class FirebaseTrackingValidator : IValidatorService<IFirebaseTracking>
{
    public EValidatorLevel Level => EValidatorLevel.Error;
}

/// <summary>Without remote values the SDK runs on its defaults.</summary>
public sealed class RemoteConfigValidator : IValidatorService<IRemoteConfig>
{
    public EValidatorLevel Level => EValidatorLevel.Error;
}

/// <summary>Checks that the settings of the SDK's core load.</summary>
public sealed class PexaSettingValidator : IValidatorT<PexaSetting>
{
    public EValidatorLevel Level => EValidatorLevel.Error;
    public bool IsValid => PexaSetting.Instance != null;
}
