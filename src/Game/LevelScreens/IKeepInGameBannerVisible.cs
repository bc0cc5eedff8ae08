namespace Runtime.UI;

/// <summary>A panel that may stand on the game screen without hiding its banner.</summary>
public interface IKeepInGameBannerVisible;
