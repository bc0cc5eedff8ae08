/*
 * Builds the pictures of a chain lock under the kit's root, switched off as a whole until Show
 * turns them on, and gives the spot where each chain's links burst when it snaps.
 */
namespace Runtime.Gameplay;

public sealed partial class ChainLockOnShelf
{
    /// <summary>Adds a hidden lock to a grill.</summary>
    internal static ChainLockOnShelf Build(GrillKit kit)
    {
        var sign = new SceneObject("Video") { GrillKit.Draw("icon-video", GrillKit.SignOrder + 1, width: 70) };
        // Array index and picture number differ by one: Chains[0] draws mech-chain-1, and its
        // links burst at MiddleOfChain(0), upper left.
        var look = new ChainLockOnShelf
        {
            Glass = GrillKit.Draw("mech-glass", GrillKit.CoverOrder),
            Chains = [.. Enumerable.Range(1, NormalShelf.CHAIN_LOCK_TURNS).Select(Chain)],
            Padlock = GrillKit.Draw("mech-padlock", GrillKit.SignOrder + 2),
            LockedAmountText = GrillKit.Text(76, GrillKit.SignOrder + 3),
            VideoSign = sign.At(kit.Point(170, 204)),
        };
        // The count hangs under the padlock, so it shakes, spins and falls with it; each chain has
        // its own object, so one can vanish alone.
        kit.Root.Add(new SceneObject("Chain lock")
        {
            look,
            new SceneObject("Glass") { look.Glass },
            look.Chains.Select(static chain => new SceneObject("Chain") { chain }),
            new SceneObject("Padlock") { look.Padlock, new SceneObject("Turns") { look.LockedAmountText }.At(kit.Point(170, 114)) },
            sign,
        }.Off());
        return look;

        static SpriteRenderer Chain(int number) => GrillKit.Draw("mech-chain-" + number, GrillKit.SignOrder);
    }

    /// <summary>The chains run from the corners to the padlock: upper left, upper right, lower left, lower right.</summary>
    private static Vector3 MiddleOfChain(int index) => ArtScale.Grill.Point(GrillKit.Wide, index % 2 == 0 ? 80 : 260, index < 2 ? 56 : 145);
}
