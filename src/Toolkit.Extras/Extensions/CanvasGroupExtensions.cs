namespace Runtime.Extensions;

/// <summary>Hides and shows a canvas group without deactivating its object.</summary>
public static class CanvasGroupExtensions
{
    /// <summary>Makes the group visible and tappable, or neither.</summary>
    public static void SetActive(this CanvasGroup canvas, bool isActive)
    {
        canvas.Alpha = isActive ? 1 : 0;
        canvas.SetActiveWithoutAlpha(isActive);
    }

    /// <summary>Makes the group tappable or not, and leaves its alpha.</summary>
    public static void SetActiveWithoutAlpha(this CanvasGroup canvas, bool isActive)
    {
        canvas.Interactable = isActive;
        canvas.BlocksPointer = isActive;
    }
}
