namespace Runtime.UI;

/// <summary>Lets popups answer themselves during auto-play.</summary>
internal static class AutoPlayAnswers
{
    /// <summary>Answers in a while, unless somebody has closed the popup by then.</summary>
    public static void AnswerOnAutoPlay(this PanelController popup, Action answer, float seconds = 2)
    {
        if (!DataManager.Transitioned.IsAutoPlayActive) return;
        popup.After(seconds, () =>
        {
            if (popup.Displayed) answer();
        });
    }
}
