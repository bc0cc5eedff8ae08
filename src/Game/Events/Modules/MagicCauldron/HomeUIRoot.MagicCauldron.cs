/*
 * Plays the button's elixir tween if the button exists and has elixir to show.
 */
namespace LiveOps.UI;

public sealed partial class HomeUIRoot
{
    partial void PlayCauldronTween()
    {
        if (PageMain.MagicCauldronButton is { } button && button.HasEvent()) button.PlayTween().Forget(button.Name);
    }
}
