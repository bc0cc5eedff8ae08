namespace LiveOps;

/// <summary>A label with a text of <see cref="LocalizationCommon"/>.</summary>
public sealed class LocalizationCommonText() : LocalizedText(LocalizationCommon.Source);

/// <summary>A label with a text of <see cref="LocalizationLiveOps"/>.</summary>
public sealed class LocalizationLiveOpsText() : LocalizedText(LocalizationLiveOps.Source);

/// <summary>A label with a text of <see cref="LocalizationNotif"/>.</summary>
public sealed class LocalizationNotifText() : LocalizedText(LocalizationNotif.Source);
