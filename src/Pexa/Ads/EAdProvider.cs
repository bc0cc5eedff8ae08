namespace Pexa;

/// <summary>The ways to keep ads loaded. Remote values name them by word or by number.</summary>
public enum EAdProvider { Default, MaxDefault, MaxBidfloor, Admob, MaxBidfloorSuper, MaxBidfloorDynamic }

/// <summary>The mediation, as reports name it.</summary>
public enum EAdPlatform { Applovin, Admob }
