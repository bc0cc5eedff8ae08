/*
 * Builds a 16-bit PCM WAV file in memory: a 44-byte header, then the samples of all channels
 * interleaved.
 */
namespace SoundSmith;

/// <summary>Writes plain sound files, for the encoder and for listening without it.</summary>
public static class Wav
{
    private const int Bits = 16;

    public static byte[] Bytes(params double[][] channels)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        var frame = channels.Length * Bits / 8;
        var size = channels[0].Length * frame;
        writer.Write("RIFF"u8);
        // Counts what follows this field: 4 + 24 + 8 header bytes, then the samples.
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels.Length);
        writer.Write(Sound.Rate);
        writer.Write(Sound.Rate * frame);
        writer.Write((short)frame);
        writer.Write((short)Bits);
        writer.Write("data"u8);
        writer.Write(size);
        // The first channel sets the length, so a shorter one throws. Clamping turns 1.2 into
        // 32767 instead of letting it overflow.
        for (var i = 0; i < channels[0].Length; i++)
            foreach (var channel in channels)
                writer.Write((short)Math.Round(Math.Clamp(channel[i], -1, 1) * short.MaxValue));
        return stream.ToArray();
    }
}
