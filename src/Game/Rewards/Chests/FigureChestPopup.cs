using LiveOps.UI;

namespace Runtime;

/// <summary>
/// A chest popup for places in a contest. Its chest is a jointed figure with a skin for each place, and it offers no video.
/// </summary>
public abstract class FigureChestPopup : PopupRewardChest
{
    private readonly UiFigure m_skeletonChestAnimation = new("coffer");

    protected FigurePlayer Chest => m_skeletonChestAnimation.Player;
    protected string ChestName => m_skeletonChestAnimation.Name;

    protected SceneObject LayAroundFigure() => LayAround(Ui.Box(m_skeletonChestAnimation, ChestWidth, ChestHeight).Named("Chest").Owner);

    /// <summary>Plays the animations one after another; the last one loops. Gives the first one's entry.</summary>
    protected FigureEntry? PlayInTurn(params ReadOnlySpan<string> animations)
    {
        var first = Chest.Play(animations[0]);
        for (var i = 1; i < animations.Length; i++) Chest.Queue(animations[i], loop: i == animations.Length - 1);
        return first;
    }

    /// <summary>Lets the rewards out when the animation has ended, or at once when there is none: the popup is locked until then.</summary>
    protected void OpenAfter(FigureEntry? opening)
    {
        if (opening == null) OnOpened();
        else opening.Completed += OnOpened;
    }
}
