namespace Engine;

/// <summary>
/// Plays the animations of a figure on numbered tracks: higher ones move their parts over lower ones. Without a figure every
/// call does nothing.
/// </summary>
public sealed class FigurePlayer : ICopiedWithOwner
{
    private const int TrackCount = 2;
    [NotCopied]
    private readonly List<FigureEntry>[] _tracks = [.. Enumerable.Range(0, TrackCount)
        .Select(static _ => new List<FigureEntry>())];
    [NotCopied] private PartPose[] _pose = [];
    [NotCopied] private Matrix3x2[] _places = [];
    [NotCopied] private Sprite[][]? _pictures;
    [NotCopied] private FigureEntry? _gesture, _loop;
    private string _skin = "";
    private FigureData? _data;

    /// <summary>Raised with the name of each event that any animation passes.</summary>
    public event Action<string>? MomentReached;
    /// <summary>Raised when an animation that does not loop has played to its end. Not raised for one that was replaced.</summary>
    public event Action<FigureEntry>? Ended;

    public FigureData? Data
    {
        get => _data;
        set
        {
            if (_data == value) return;
            _data = value;
            Clear();
            _pictures = null;
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>The name of the skin. An unknown one keeps the default pictures.</summary>
    public string Skin
    {
        get => _skin;
        set
        {
            if (_skin == value) return;
            if (value.Length > 0 && _data is { } data && !data.HasSkin(value)) Log.Warning($"{data.Name} has no skin {value}");
            _skin = value;
            _pictures = null;
        }
    }

    /// <summary>The entry that plays on a track now, or null.</summary>
    public FigureEntry? Current(int track = 0) => _tracks[track] is [var first, ..] ? first : null;

    /// <summary>Plays at once, in place of all that the track had.</summary>
    public FigureEntry? Play(string animation, bool loop = false, int track = 0)
    {
        if (Make(animation, loop, 0) is not { } entry) return null;
        _tracks[track].Clear();
        _tracks[track].Add(entry);
        return entry;
    }

    /// <summary>Plays when the last one on the track ends (a looping one: its present loop), or this long after its start.</summary>
    public FigureEntry? Queue(string animation, bool loop = false, int track = 0, float delay = 0)
    {
        if (Make(animation, loop, delay) is not { } entry) return null;
        _tracks[track].Add(entry);
        return entry;
    }

    /// <summary>Plays a gesture once, and then a loop. Repeating the same two allocates nothing.</summary>
    public void PlayThenLoop(string gesture, string loop)
    {
        _gesture = Again(_gesture, gesture, loops: false);
        _loop = Again(_loop, loop, loops: true);
        if (_gesture == null || _loop == null) return;
        _tracks[0].Clear();
        _tracks[0].Add(_gesture);
        _tracks[0].Add(_loop);
    }

    private FigureEntry? Again(FigureEntry? last, string name, bool loops)
    {
        if (last == null || last.Animation != _data?.Find(name)) return Make(name, loops, 0);
        last.Rewind();
        return last;
    }

    /// <summary>Stops all tracks and returns the figure to its rest pose.</summary>
    public void Clear()
    {
        foreach (var track in _tracks) track.Clear();
    }

    public void Clear(int track) => _tracks[track].Clear();

    private FigureEntry? Make(string name, bool loop, float delay)
    {
        if (_data is not { } data) return null;
        if (data.Find(name) is { } animation) return new(animation, loop, delay);
        Log.Warning($"{data.Name} has no animation {name}");
        return null;
    }

    internal bool Plays(FigureEntry entry)
    {
        foreach (var track in _tracks)
            if (track is [var first, ..] && first == entry) return true;
        return false;
    }

    internal void RaiseMoment(string moment) => MomentReached?.Invoke(moment);

    internal void Advance(float seconds)
    {
        foreach (var track in _tracks)
        {
            if (track.Count == 0) continue;
            var entry = track[0];
            var wasComplete = entry.IsComplete;
            var loopsBefore = entry.Duration > 0 ? (int)(entry.Time / entry.Duration) : 0;
            if (!entry.Advance(seconds * Speed, this)) continue;
            if (!entry.Loops && entry.IsComplete && !wasComplete) Ended?.Invoke(entry);
            if (track.Count < 2 || track[0] != entry) continue;
            var next = track[1];
            var late = SecondsSinceStart(next, entry, loopsBefore);
            if (late < 0) continue;
            track.RemoveAt(0);
            next.Advance(MathF.Min(late, seconds * Speed), this); // it may have been queued long after the other's end
        }
    }

    /// <summary>Seconds since an entry should have taken over from the one before it; negative until then.</summary>
    private static float SecondsSinceStart(FigureEntry next, FigureEntry before, int loopsBefore)
    {
        if (next.Delay > 0) return before.Time - next.Delay;
        if (!before.Loops) return before.Time - before.Duration;
        return before.Duration > 0 ? before.Time - (loopsBefore + 1) * before.Duration : 0;
    }

    /// <summary>The pictures and places of all parts now, on the figure's field.</summary>
    internal (Sprite[][] Pictures, PartPose[] Pose, Matrix3x2[] Places) Pose(FigureData data)
    {
        _pictures ??= data.PicturesIn(_skin);
        var parts = data.Parts;
        if (_pose.Length != parts.Length)
        {
            _pose = new PartPose[parts.Length];
            _places = new Matrix3x2[parts.Length];
        }
        for (var i = 0; i < parts.Length; i++) _pose[i] = parts[i].Rest;
        foreach (var track in _tracks)
            if (track is [{ Animation: { } animation } entry, ..]) animation.Apply(entry.Shown, parts, _pose);
        Array.Clear(_places);
        for (var i = 0; i < parts.Length; i++) Place(parts, i);
        return (_pictures, _pose, _places);
    }

    private void Place(FigurePart[] parts, int index)
    {
        if (_places[index] != default) return;
        var part = parts[index];
        ref var pose = ref _pose[index];
        var place = Matrix3x2.CreateScale(pose.ScaleX, pose.ScaleY, part.Joint);
        if (pose.Angle != 0) place *= Matrix3x2.CreateRotation(float.DegreesToRadians(pose.Angle), part.Joint);
        place.Translation += new Vector2(pose.X, pose.Y);
        if (part.Parent >= 0)
        {
            Place(parts, part.Parent);
            place *= _places[part.Parent];
            pose.Alpha *= _pose[part.Parent].Alpha;
        }
        _places[index] = place;
    }
}
