/*
 * Pads a clip with zeros, runs one Fourier transform in the constructor and keeps the power of
 * each bin below half the sample rate. Centroid, Peak and Octave only read that array, and the bin
 * width turns an index into hertz. Powers are not normalised, so they grow with the clip's level.
 */
using System.Numerics;

namespace SoundSmith;

/// <summary>How much of each frequency a clip holds.</summary>
public sealed class Spectrum
{
    private readonly double[] _power;
    private readonly double _hzPerBin;

    public Spectrum(double[] samples)
    {
        // The transform needs a power of two, and at least Sound.Rate values keep a bin no wider
        // than 1 Hz, however short the clip.
        var size = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(samples.Length, Sound.Rate));
        var bins = new Complex[size];
        for (var i = 0; i < samples.Length; i++) bins[i] = samples[i];
        Transform(bins);
        _power = [.. bins.Take(size / 2).Select(b => b.Real * b.Real + b.Imaginary * b.Imaginary)];
        _hzPerBin = (double)Sound.Rate / size;
    }

    /// <summary>The centre of gravity: low is warm, high is bright.</summary>
    public double Centroid => _power.Select((p, i) => p * i * _hzPerBin).Sum() / (_power.Sum() + 1e-12);

    /// <summary>The strongest tone.</summary>
    public double Peak => Array.IndexOf(_power, _power.Max()) * _hzPerBin;

    /// <summary>How loud the octave around a frequency is, in decibels; only the difference of two octaves means something.</summary>
    public double Octave(double hz)
    {
        // For 1000 Hz this spans about 707 to 1414 Hz; an upper edge past half the sample rate
        // makes the slice throw.
        int from = (int)(hz / Math.Sqrt(2) / _hzPerBin), to = (int)(hz * Math.Sqrt(2) / _hzPerBin);
        return 10 * Math.Log10(_power[from..to].Sum() + 1e-12);
    }

    private static void Transform(Complex[] values)
    {
        // j counts with mirrored bits: among 8 values, i = 3 gives j = 6. Testing i < j swaps each
        // pair once, not back again.
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (values[i], values[j]) = (values[j], values[i]);
        }
        for (var span = 2; span <= values.Length; span <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.Tau / span);
            for (var start = 0; start < values.Length; start += span)
            {
                var factor = Complex.One;
                for (var k = start; k < start + span / 2; k++, factor *= turn)
                {
                    var odd = values[k + span / 2] * factor;
                    (values[k], values[k + span / 2]) = (values[k] + odd, values[k] - odd);
                }
            }
        }
    }
}
