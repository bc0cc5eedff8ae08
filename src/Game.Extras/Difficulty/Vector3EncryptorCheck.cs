namespace Runtime.Encryption;

/// <summary>A check for whoever changes the constants: in any scene, it logs how exactly positions survive a round trip.</summary>
public sealed class Vector3EncryptorCheck : Component
{
    public int _checkTimes;
    public float _maxFloatNumber = 10000, _acceptableDeviationThreshold = .01f;

    protected override void OnStart()
    {
        var chance = new RandomSource(Dice.NewSeed());
        for (var i = 0; i < _checkTimes; i++) Check(new(Draw(), Draw(), Draw()));

        float Draw() => chance.Range(-_maxFloatNumber, _maxFloatNumber);
    }

    private void Check(Vector3 original)
    {
        var encoded = Vector3Encryptor.Encode(original);
        var decoded = Vector3Encryptor.Decode(encoded);
        Log.Warning($"Original Vector: {original}");
        Log.Warning($"Encoded Vector: {encoded}");
        Log.Warning($"Decoded Vector: {decoded}");
        if (Vector3.Distance(original, decoded) > _acceptableDeviationThreshold) Log.Warning("Can not accept this encryption!");
        Log.Warning(new string('-', 41));
    }
}

/// <summary>Obfuscates a position. It comes back as exactly as floats allow.</summary>
public static class Vector3Encryptor
{
    private const float Divisor = 11.3f;
    private static readonly Vector3 s_factors = new(3.7f, 17.9f, 29.1f);

    public static Vector3 Encode(Vector3 vector) => vector * s_factors / Divisor;
    public static Vector3 Decode(Vector3 vector) => vector * Divisor / s_factors;
}
