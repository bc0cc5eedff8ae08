using NVorbis;

namespace Engine;

/// <summary>
/// A long sound that is decoded a few seconds before it is heard, round after round. As a whole, music would take more memory than all
/// pictures.
/// </summary>
internal sealed class SoundStream(AudioClip clip, int start)
{
    private const int Ahead = 8, PartsPerSecond = 4;

    private readonly int _size = clip.Rate * Ahead;
    private readonly float[] _part = new float[clip.Rate / PartsPerSecond * clip.Channels];
    private long _heard = start, _decoded = start;
    private VorbisReader? _reader;
    private Task _work = Task.CompletedTask;

    /// <summary>The latest frames. Frame n, counted over all rounds, stands at n modulo their number.</summary>
    public short[] Samples { get; } = new short[clip.Rate * Ahead * clip.Channels];

    public bool Has(long frame) => frame < Volatile.Read(ref _decoded);

    /// <summary>Decodes more once half of what lies ahead has been heard. Called on the game's thread.</summary>
    public void Follow(long heard)
    {
        Volatile.Write(ref _heard, heard);
        if (_work.IsCompleted && _decoded - heard < _size / 2) _work = Task.Run(Decode);
    }

    private void Decode()
    {
        try
        {
            // One part stays free for what is being heard meanwhile.
            while (_decoded + 2 * _part.Length / clip.Channels < Volatile.Read(ref _heard) + _size) DecodePart();
        }
        catch (Exception error)
        {
            MainThread.Post(() => Log.Exception(error, "Sound " + clip.Name));
            Array.Clear(Samples);
            Volatile.Write(ref _decoded, long.MaxValue); // the rest is silence, and players do not wait for it
        }
    }

    private void DecodePart()
    {
        var left = clip.Frames - (int)(_decoded % clip.Frames);
        if (_reader == null || left == clip.Frames)
        {
            _reader?.Dispose();
            _reader = new VorbisReader(new MemoryStream(clip.Encoded!));
            if (left < clip.Frames) _reader.SeekTo(clip.Frames - left);
        }
        var count = _reader.ReadSamples(_part, 0, Math.Min(_part.Length, left * clip.Channels));
        if (count <= 0) throw new InvalidDataException("The sound ends early");
        var at = _decoded * clip.Channels % Samples.Length;
        for (var i = 0; i < count; i++) Samples[(at + i) % Samples.Length] = SoundFile.ToShort(_part[i]);
        Volatile.Write(ref _decoded, _decoded + count / clip.Channels);
    }
}
