namespace LiveOps.Config;

/// <summary>Where a banner may be shown.</summary>
public enum BannerPlacement { Home = 1, InGame = 2, InGame_PopupMid = 21, InGame_PopupWin = 22, InGame_PopupLose = 23 }
