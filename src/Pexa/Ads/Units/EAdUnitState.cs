namespace Pexa.Advertisement.Max;

/// <summary>What happened last to an ad unit. One whose ad was closed stays displayed until it loads again.</summary>
public enum EAdUnitState { None, Loading, Loaded, LoadFailed, Showing, Displayed, DisplayFailed, Hidden }
