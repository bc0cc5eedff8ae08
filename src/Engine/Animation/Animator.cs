using System.Reflection;

namespace Engine;

/// <summary>
/// Plays named clips on its object: the default one whenever it is enabled, others on demand. Disabling the component keeps pose and
/// state, switching the object off resets them.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    private readonly List<PoseValue> _pose = [];
    [NotCopied] private (PoseValue Value, Curve Curve)[] _moved = [];
    [NotCopied] private AnimationClip? _clip;
    [NotCopied] private float _time;
    [NotCopied] private int _loops, _heardCalls, _startFrame;

    public List<AnimationClip> Clips { get; set; } = [];
    /// <summary>The clip that plays whenever the object is enabled. Null leaves the object as built.</summary>
    public string? DefaultClip { get; set; }
    /// <summary>True if the animator also runs at time scale 0.</summary>
    public bool Unscaled { get; set; }

    /// <summary>The clip that plays or has ended last.</summary>
    public string? Current => _clip?.Name;
    /// <summary>Seconds that the current clip takes.</summary>
    public float Length => _clip?.Length ?? 0;
    /// <summary>1 at the end of the current clip; a looping one counts on.</summary>
    public float NormalizedTime => _clip is { Length: > 0 } clip ? _loops + _time / clip.Length : 1;

    public bool Has(string clip) => Find(clip) != null;
    private AnimationClip? Find(string name) => Clips.Find(c => c.Name == name);

    /// <summary>Plays a clip from its start; what it does not move goes back to its built place.</summary>
    public void Play(string name)
    {
        if (Find(name) is { } clip) Start(clip);
        else Log.Warning($"{this} has no clip {name}");
    }

    /// <summary>Back to the built pose, with no clip playing.</summary>
    public void ResetPose()
    {
        _clip = null;
        _moved = [];
        foreach (var value in _pose) value.Rest();
    }

    private void Start(AnimationClip clip)
    {
        _clip = clip;
        _time = 0;
        _loops = 0;
        _heardCalls = 0;
        _startFrame = Time.FrameNumber;
        _moved = [.. clip.Tracks.Select(t => (ValueOf(t), t.Curve))];
        foreach (var value in _pose)
            if (!Array.Exists(_moved, m => m.Value == value)) value.Rest();
        Show();
    }

    private PoseValue ValueOf(ClipTrack track)
    {
        var target = (track.Path.Length == 0 ? Owner : Owner.Find(track.Path))?.Transform
            ?? throw new InvalidOperationException($"{this} has nothing called {track.Path} to move");
        if (_pose.Find(v => v.Is(target, track.Channel)) is { } known) return known;
        var value = new PoseValue(target, track.Channel);
        _pose.Add(value);
        return value;
    }

    private void Show()
    {
        foreach (var (value, curve) in _moved) value.Apply(curve.Evaluate(_time));
    }

    void IAnimated.Animate()
    {
        // The start is seen for one frame, so that whoever waits a frame and then the rest of the length ends with the clip.
        if (_clip is not { } clip || _startFrame == Time.FrameNumber || (_time >= clip.Length && _heardCalls == clip.Calls.Count)) return;
        _time += Unscaled ? Time.UnscaledDelta : Time.Delta;
        while (_time >= clip.Length && clip is { Loops: true, Length: > 0 })
        {
            if (!Call(clip)) return;
            _time = _time - clip.Length;
            _loops = _loops + 1;
            _heardCalls = 0;
        }
        _time = MathF.Min(_time, clip.Length);
        Show();
        if (Call(clip) && _time >= clip.Length && clip.Next is { } next) Play(next);
    }

    /// <summary>Makes the calls that are due. False when one of them has started another clip or switched this off.</summary>
    private bool Call(AnimationClip clip)
    {
        while (_heardCalls < clip.Calls.Count && clip.Calls[_heardCalls].Time <= _time)
        {
            var start = _startFrame;
            NamedCalls.Send(Owner, clip.Calls[_heardCalls++]);
            if (_clip != clip || _startFrame != start || !IsActiveAndEnabled) return false;
        }
        return true;
    }

    protected internal override void OnEnabled()
    {
        if (_clip == null && DefaultClip != null) Play(DefaultClip);
    }

    protected internal override void OnDisabled()
    {
        if (!Owner.ActiveInHierarchy) ResetPose();
    }
}

/// <summary>Calls methods by name, for clips, which are data.</summary>
internal static class NamedCalls
{
    private static readonly Dictionary<(Type, string), MethodInfo?> s_methods = [];

    public static void Send(SceneObject to, ClipCall call)
    {
        var found = false;
        foreach (var component in to.ComponentList.ToArray())
        {
            if (MethodOf(component.GetType(), call.Method) is not { } method) continue;
            found = true;
            Guard.Run(() => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0
                ? null
                : [call.Text], null), component);
        }
        if (!found) Log.Warning($"{to.Name} has no method {call.Method} for its clip to call");
    }

    private static MethodInfo? MethodOf(Type type, string name)
    {
        if (s_methods.TryGetValue((type, name), out var known)) return known;
        var found = type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .FirstOrDefault(m => m.Name == name
                && (m.GetParameters() is [] || m.GetParameters() is [{ ParameterType: var p }] && p == typeof(string)));
        return s_methods[(type, name)] = found;
    }
}
