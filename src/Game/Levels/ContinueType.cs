namespace Runtime.UI;

/// <summary>What a player gets who goes on after a lost level.</summary>
public enum ContinueType { AddBoxAndClear3, AddBox, ClearTrays, AddBoxAndClearTrays }

/// <summary>How a continue was paid.</summary>
public enum ContinueSource { coin, ads, iap, free, autoplay }
