/*
 * Runs two checks of IntegerEncryptor when its object starts: a round trip for each key and value,
 * then a search for values that share a code.
 */
namespace Runtime.Encryption;

/// <summary>A check for whoever changes the constants: in any scene, it logs whether all numbers survive a round trip.</summary>
public sealed class IntegerEncryptorCheck : Component
{
    public int _maxLevel = 1, _maxIntegerNumber = 10000;

    protected override void OnStart()
    {
        TestEncryption();
        TestCollisions();
    }

    /// <summary>
    /// Logs nothing when all is well. The work grows with keys times values: the defaults make
    /// 20001 round trips.
    /// </summary>
    private void TestEncryption()
    {
        for (var key = 1; key <= _maxLevel; key++)
            for (var value = -_maxIntegerNumber; value <= _maxIntegerNumber; value++)
                if (IntegerEncryptor.Decode(IntegerEncryptor.Encode(value, key), key) != value) Log.Warning("Encryption is wrong");
    }

    /// <summary>
    /// Tries the highest key only.
    /// </summary>
    private void TestCollisions()
    {
        var codes = new HashSet<int>();
        var isClean = true;
        for (var value = -_maxIntegerNumber; value <= _maxIntegerNumber; value++)
        {
            var code = IntegerEncryptor.Encode(value, _maxLevel);
            // Add returns false when an earlier value already gave this code.
            if (codes.Add(code)) continue;
            Log.Warning($"Collision found: Encode({value}) = {code}");
            isClean = false;
        }
        if (isClean) Log.Warning("No collisions found.");
    }
}
