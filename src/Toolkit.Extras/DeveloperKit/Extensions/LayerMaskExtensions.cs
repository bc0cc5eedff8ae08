/*
 * Tests masks by bitwise AND, after turning a layer number into a one-bit mask.
 */
namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Tests on sets of layers.</summary>
public static class LayerMaskExtensions
{
    /// <summary>
    /// Layer 3 gives 1 &lt;&lt; 3 = 8, so a mask of 12 overlaps it.
    /// </summary>
    public static bool Overlaps(this LayerMask mask, int layerVal) => mask.Overlaps(new LayerMask(1 << layerVal));
    public static bool Overlaps(this LayerMask mask, LayerMask other) => (mask.Value & other.Value) != 0;
}
