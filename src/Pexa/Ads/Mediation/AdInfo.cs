namespace Pexa.Advertisement.Max;

/// <summary>What the mediation tells of an ad.</summary>
/// <param name="AdId">The ad unit.</param>
/// <param name="NetworkName">Who delivers it.</param>
/// <param name="NetworkPlacement">That network's own id for the place.</param>
/// <param name="Revenue">US dollars for one impression.</param>
/// <param name="WaterfallName">The list of networks that was asked.</param>
public sealed record AdInfo(string AdId, string NetworkName = "", string NetworkPlacement = "",
    double Revenue = 0, string WaterfallName = "");

/// <summary>Why an ad was not loaded or not shown.</summary>
/// <param name="Message">The mediation's own words.</param>
/// <param name="NetworkMessage">Those of the network behind it.</param>
public sealed record AdError(string Message, string NetworkMessage = "");

/// <summary>What the mediation thinks a video is worth. The game decides that itself.</summary>
public readonly record struct AdReward(string Label, int Amount);
