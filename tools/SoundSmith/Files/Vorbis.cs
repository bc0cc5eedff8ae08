using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using NVorbis;

namespace SoundSmith;

/// <summary>Ogg Vorbis files: written by the oggenc program, read with the decoder that the game uses.</summary>
public static class Vorbis
{
    public static void Write(string path, int kilobits, params double[][] channels)
    {
        // A fixed serial number: the same recipe gives the same file, and an unchanged clip no change to commit.
        var start = new ProcessStartInfo("oggenc",
            ["-Q", "-s", "1", "-b", kilobits.ToString(CultureInfo.InvariantCulture), "-o", path, "-"])
        {
            RedirectStandardInput = true,
        };
        try
        {
            using var encoder = Process.Start(start)!;
            using (var input = encoder.StandardInput.BaseStream) input.Write(Wav.Bytes(channels));
            encoder.WaitForExit();
            if (encoder.ExitCode != 0) throw new IOException($"oggenc could not write {path}");
        }
        catch (Win32Exception)
        {
            throw new IOException("oggenc is missing: install vorbis-tools, or use the verb \"wav\" to listen without it");
        }
    }

    public static double[][] Read(string path)
    {
        using var reader = new VorbisReader(path);
        var channels = new List<double>[reader.Channels];
        for (var c = 0; c < channels.Length; c++) channels[c] = new List<double>((int)reader.TotalSamples);
        var buffer = new float[reader.Channels * 4096];
        for (int count; (count = reader.ReadSamples(buffer, 0, buffer.Length)) > 0;)
            for (var i = 0; i < count; i++) channels[i % channels.Length].Add(buffer[i]);
        // The last block may be longer than the sound; the game leaves out the rest too.
        return Array.ConvertAll(channels, c => c[..(int)reader.TotalSamples].ToArray());
    }
}
