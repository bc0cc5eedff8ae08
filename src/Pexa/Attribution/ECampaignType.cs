namespace Pexa;

/// <summary>The kinds of campaigns that bring players.</summary>
public enum ECampaignType { None, Ads, Blended, Iap, Google, Organic, Tapjoy }
