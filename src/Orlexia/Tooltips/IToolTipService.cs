namespace Orlexia.Shared;

/// <summary>
/// Shows the modules' speech bubbles. <c>pPosT</c> and <c>pPosB</c> are the world points just above and below the target;
/// a press on <c>pBoard</c> leaves the bubble open.
/// </summary>
public interface IToolTipService
{
    void ShowTooltipInfo(Vector2 pPosT, Vector2 pPosB, string pContent, UiRect? pBoard);
    void HideInfoTooltip();
    void ShowTooltipRewardsInfo(Vector2 pPosT, Vector2 pPosB, IGameRewardData[] pRewards, UiRect? pBoard, string? pContent = null);
    void ShowTooltipRewardsInfoSingleLine(
        Vector2 pPosT, Vector2 pPosB, IGameRewardData[] pRewards, UiRect? pBoard, string? pContent = null);
    void ShowTooltipGo(Vector2 pPosT, Vector2 pPosB, string pContent, Action? pOnGo, UiRect? pBoard);
    /// <summary>A bubble beside a point that goes by itself after so many seconds.</summary>
    void ShowTooltipMessage(bool pIsLeft, Vector2 pPos, string pContent, float pDurationActive);
    UiRect GetRectCanvas();
    /// <summary>Half the size of the area that bubbles keep to, in world units.</summary>
    Vector2 GetLimit();
    /// <summary>World units to one unit of that area.</summary>
    float RatioCV { get; }
    void SetSpriteOverrideConfig(TooltipSpriteOverrideConfig? config);
    void ClearSpriteOverrideConfig();
}
