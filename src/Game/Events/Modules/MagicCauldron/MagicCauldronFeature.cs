/*
 * Describes the Magic Cauldron to the home screen: its settings, its button with the place in the
 * side menu, and its debug switch. Define registers the button's builder under the name that
 * Button returns, so the two must stay equal.
 */
using LiveOps.UI;

namespace LiveOps;

/// <summary>The Magic Cauldron at home. Its popups come from its module.</summary>
public sealed class MagicCauldronFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.MagicCauldron;
    public override LiveOpsOperationConfig Operation => Operations.magicCauldron;
    public override string Button => nameof(MagicCauldronButton);
    public override int ButtonIndex => PageMainSideMenu.FeatureButton.Last;
    public override string DebugOption => nameof(DebugOptions.ToggleMagicCauldron);

    public override void Define() => Assets.Register(nameof(MagicCauldronButton), MagicCauldronButton.Build);

    /// <summary>
    /// The button is null when the side menu has none, and then nothing is played.
    /// </summary>
    public override void OnArrival(HomeUIRoot home)
    {
        if (home.PageMain.MagicCauldronButton is { } button && button.HasEvent()) button.PlayTween().Forget(button.Name);
    }
}
