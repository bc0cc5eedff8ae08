namespace Engine;

/// <summary>One playing clip. The game's thread starts and stops it; the sound thread advances it and marks its end.</summary>
internal sealed class Voice(AudioSource source, AudioClip clip, bool isMain)
{
    private readonly float _pitch = source.Pitch;
    private readonly int _startFrame = Time.FrameNumber;
    private double _at;
    /// <summary>Frames of the rounds that a loop has finished.</summary>
    private long _round;
    private long _heard;
    private volatile SoundStream? _stream;
    private float _gain = -1;
    private volatile bool _stopped, _ended;

    public AudioSource Source => source;
    private AudioClip Clip => clip;
    /// <summary>False for one-shots.</summary>
    public bool IsMain => isMain;
    /// <summary>True once the voice is silent for good.</summary>
    public bool HasEnded => _ended;
    public bool IsPlaying => !_stopped && !_ended;
    public void Stop() => _stopped = true;

    /// <summary>True when an equal sound is heard in its place: together they would be too loud.</summary>
    public bool IsCovered { get; set; }

    /// <summary>Whether a later one is an equal one-shot, begun in the same frame or first heard in the same moment.</summary>
    public bool Covers(Voice later) =>
        IsPlaying && !IsCovered && !isMain && !later.IsMain && clip == later.Clip && _pitch == later._pitch
        && source.Volume == later.Source.Volume && source.Mute == later.Source.Mute && (_startFrame == later._startFrame || _at == 0);

    private double Step(int rate) => Math.Clamp(isMain ? source.Pitch : _pitch, .01f, 100) * (double)clip.Rate / rate;
    private bool Loops => isMain && source.Loop;

    /// <summary>Whether the samples for this much more output have been decoded.</summary>
    public bool IsReady(int count, int rate)
    {
        var end = (long)(_at + count * Step(rate)) + 3;
        return clip.IsStreamed ? _stream?.Has(_round + end) == true : clip.ReadyFrames >= Math.Min(clip.Frames, end);
    }

    /// <summary>Has the clip decoded, a long one piece by piece. Called on the game's thread.</summary>
    public void Prepare()
    {
        clip.Prepare();
        if (!clip.IsStreamed) return;
        if (_stream == null)
        {
            _heard = (long)_at;
            _stream = new(clip, (int)_at);
        }
        _stream.Follow(Volatile.Read(ref _heard));
    }

    /// <summary>Moves on without a sound.</summary>
    public void Skip(double seconds)
    {
        // The device may have gone away in the middle of a long clip. What was decoded ahead is of no use then.
        _stream = null;
        _round = 0;
        _at += seconds * Step(1);
        if (Loops && clip.Frames > 0) _at %= clip.Frames;
        else if (_at >= clip.Frames) _ended = true;
        if (_stopped) _ended = true;
    }

    /// <summary>Adds its share to interleaved stereo.</summary>
    public void Mix(Span<float> output, int rate)
    {
        var target = IsCovered || _stopped || source.Mute ? 0 : Math.Max(0, source.Volume) / short.MaxValue;
        if (_gain < 0) _gain = target;
        var step = Step(rate);
        var loops = Loops;
        var frames = clip.Frames;
        var count = output.Length / 2;
        if (!IsReady(count, rate)) // its samples are still being read
        {
            if (_stopped) _ended = true;
            return;
        }
        // Changes of volume glide over one buffer: a jump would click.
        var slide = (target - _gain) / count;
        var stream = _stream;
        var samples = stream?.Samples ?? clip.Samples;
        var right = clip.Channels > 1 ? 1 : 0;
        for (var i = 0; i < count; i++, _at += step)
        {
            if (_at >= frames)
            {
                if (!loops || frames == 0)
                {
                    _ended = true;
                    return;
                }
                _at -= frames;
                _round += frames;
            }
            var first = (int)_at;
            var part = (float)(_at - first);
            _gain += slide;
            int a = Frame(first - 1), b = Frame(first), c = Frame(first + 1), d = Frame(first + 2);
            output[i * 2] += _gain * Between(samples[a], samples[b], samples[c], samples[d], part);
            output[i * 2 + 1] += _gain * Between(samples[a + right], samples[b + right], samples[c + right], samples[d + right], part);
        }
        _gain = target;
        Volatile.Write(ref _heard, _round + (long)_at);
        if (_stopped) _ended = true;

        int Frame(int frame)
        {
            if (!loops) frame = Math.Clamp(frame, 0, frames - 1);
            if (stream == null) return clip.Channels * ((frame + frames) % frames);
            return (int)(((_round + frame) * clip.Channels + samples.Length) % samples.Length);
        }
    }

    /// <summary>The soft curve through b and c; straight lines would make other pitches sound rough.</summary>
    private static float Between(float a, float b, float c, float d, float t) =>
        b + .5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}
