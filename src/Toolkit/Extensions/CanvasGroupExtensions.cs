namespace Runtime.Extensions;

/// <summary>Groups that come and go without being switched off.</summary>
public static class CanvasGroupExtensions
{
    /// <summary>Shows a group and lets it be tapped, or neither.</summary>
    public static void SetActive(this CanvasGroup canvas, bool isActive)
    {
        canvas.Alpha = isActive ? 1 : 0;
        canvas.Interactable = canvas.BlocksPointer = isActive;
    }
}
