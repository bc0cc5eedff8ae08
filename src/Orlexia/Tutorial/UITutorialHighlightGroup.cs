/*
 * Shows a copy of a target to look at, with no button or arrow; Build creates it switched off, and
 * the base class does the copying, following and cleaning up.
 */
namespace Orlexia.Shared;

/// <summary>A copy of something that the player should look at.</summary>
public sealed class UITutorialHighlightGroup : UITutorialCopy
{
    private SceneObject highlightHolder = null!;

    protected override SceneObject Holder => highlightHolder;

    internal static UITutorialHighlightGroup Build()
    {
        var group = new UITutorialHighlightGroup();
        Ui.Box("Highlight", 1, 1).Off().With(group, group.highlightHolder = BuildHolder());
        return group;
    }

    public void SetTargetRect(UiRect target, bool follow, Canvas? popupCanvas) => CopyTargetImage(target, follow, popupCanvas);
}
