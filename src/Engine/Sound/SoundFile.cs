/*
 * Turns an .ogg or .wav file into an AudioClip with interleaved 16-bit samples. For Ogg, OpenOgg
 * takes only channels, rate and length from the raw bytes and keeps them in the clip; Decode fills
 * Samples later and raises ReadyFrames as it goes. A wave file comes back complete. Voice compares
 * ReadyFrames with what it is about to mix, so that number must not run ahead of the samples.
 */
using System.Buffers.Binary;
using NVorbis;

namespace Engine;

/// <summary>Reads sound files: the header at once, the samples on another thread unless nobody can hear them.</summary>
internal static class SoundFile
{
    /// <summary>Opens the sound at this path without extension; null when there is none.</summary>
    public static AudioClip? Open(string path)
    {
        try
        {
            // When both files exist the .ogg wins, and if reading it fails, the .wav is not tried.
            if (File.Exists(path + ".ogg")) return OpenOgg(path + ".ogg");
            if (File.Exists(path + ".wav")) return ReadWave(path + ".wav");
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException or UnauthorizedAccessException)
        {
            Log.Error($"{path}: {error.Message}");
        }
        return null;
    }

    /// <summary>Format and length are read by hand, because setting up a decoder takes longer than a frame.</summary>
    private static AudioClip OpenOgg(string file)
    {
        const int channelsAt = 11, rateAt = 12, positionAt = 6;
        var bytes = File.ReadAllBytes(file);
        var format = bytes.AsSpan().IndexOf("\u0001vorbis"u8);
        var lastPage = bytes.AsSpan().LastIndexOf("OggS\0"u8);
        // The distance of 12 bytes also keeps the four bytes of the rate inside the array. A file
        // cut off before the last page's position fails in the slicing below, which Open logs and
        // answers with null.
        if (format < 0 || lastPage < format + rateAt) throw new InvalidDataException("The file holds no sound");
        var rate = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(format + rateAt));
        var frames = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(lastPage + positionAt));
        var clip = new AudioClip(Path.GetFileNameWithoutExtension(file), bytes[format + channelsAt], rate, frames) { Encoded = bytes };
        clip.Prepare();
        return clip;
    }

    /// <summary>Reads all samples of a clip. Called on another thread.</summary>
    public static void Decode(byte[] file, AudioClip clip)
    {
        try
        {
            clip.Samples = new short[clip.Frames * clip.Channels];
            using var reader = new VorbisReader(new MemoryStream(file));
            var part = new float[clip.Rate / 4 * clip.Channels];
            for (var at = 0; at < clip.Samples.Length;)
            {
                var count = Math.Min(reader.ReadSamples(part, 0, part.Length), clip.Samples.Length - at);
                if (count <= 0) break;
                for (var i = 0; i < count; i++) clip.Samples[at + i] = ToShort(part[i]);
                at += count;
                // Raised only after the samples below it are stored, because a voice may be mixing
                // meanwhile.
                clip.ReadyFrames = at / clip.Channels;
            }
        }
        catch (Exception error)
        {
            MainThread.Post(() => Log.Exception(error, "Sound " + clip.Name));
        }
        clip.ReadyFrames = clip.Frames; // what could not be read stays silent, and players do not wait for it
    }

    /// <summary>
    /// Clamping comes first, since a louder sample would not fit a short: 1.2 gives 32767, -1 gives
    /// -32767.
    /// </summary>
    public static short ToShort(float sample) => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);

    /// <summary>Plain 16-bit samples.</summary>
    private static AudioClip ReadWave(string file)
    {
        var bytes = File.ReadAllBytes(file);
        var channels = 0;
        var rate = 0;
        for (var at = 12; at + 8 <= bytes.Length;)
        {
            var size = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at + 4));
            // A size beyond the end of the file is cut to what is there; a negative one throws,
            // and Open catches it.
            var data = bytes.AsSpan(at + 8, Math.Min(size, bytes.Length - at - 8));
            if (bytes.AsSpan(at, 4).SequenceEqual("fmt "u8))
            {
                if (BinaryPrimitives.ReadInt16LittleEndian(data[14..]) != 16)
                    throw new InvalidDataException("Only 16-bit sounds can be played");
                channels = BinaryPrimitives.ReadInt16LittleEndian(data[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(data[4..]);
            }
            else if (bytes.AsSpan(at, 4).SequenceEqual("data"u8) && channels > 0)
            {
                // An incomplete last frame is dropped: 11 bytes of stereo give 11 / 2 / 2 = 2
                // frames.
                var frames = data.Length / 2 / channels;
                var samples = new short[frames * channels];
                for (var i = 0; i < samples.Length; i++) samples[i] = BinaryPrimitives.ReadInt16LittleEndian(data[(i * 2)..]);
                return new(Path.GetFileNameWithoutExtension(file), channels, rate, frames) { Samples = samples, ReadyFrames = frames };
            }
            // Chunks are padded to even length: size 5 moves on by 8 + 5 + 1 = 14 bytes.
            at += 8 + size + (size & 1);
        }
        // Also reached when the data chunk stands before the format, since it is skipped while
        // channels is 0.
        throw new InvalidDataException("The file holds no sound");
    }
}
