/*
 * Registers the builder of the cauldron's home button under its class name.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineMagicCauldron() => Assets.Register(nameof(MagicCauldronButton), MagicCauldronButton.Build);
}
