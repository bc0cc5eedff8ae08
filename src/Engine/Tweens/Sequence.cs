/*
 * Plays tweens and callbacks from one list of parts, each with a start on a common time line.
 * Adding a part extends Duration; Capture sorts the list; Apply turns the eased share into a time
 * and moves the parts forwards or back, depending on the time before. Done marks the parts that
 * are through, so that a callback runs once per pass.
 */
namespace Engine;

/// <summary>
/// Tweens, calls and gaps on one time line; it ends with its longest path. It runs by itself from the next step on,
/// with one ease (linear unless set) over the whole.
/// </summary>
public sealed class Sequence : Tween
{
    private sealed class Part(Tween? tween, Action? call, float start)
    {
        public readonly Tween? Tween = tween;
        public readonly Action? Call = call;
        public readonly float Start = start;
        public float End => Start + (Tween?.TotalDuration ?? 0);
        public bool Done;
    }

    private readonly List<Part> _parts = [];
    private float _lastStart;
    private bool _sorted = true;

    private Sequence() => SetEase(Ease.Linear);

    public static Sequence Create()
    {
        var sequence = new Sequence();
        Tweens.Add(sequence);
        return sequence;
    }

    /// <summary>Adds a tween after all that is there.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);
    /// <summary>Adds a tween that starts together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);
    /// <summary>
    /// The gap counts as the last addition, so a Join after it starts where the gap starts.
    /// </summary>
    public Sequence AppendInterval(float seconds) { _lastStart = Duration; Duration += seconds; return this; }
    public Sequence AppendCallback(Action call) => InsertCallback(Duration, call);

    public Sequence Insert(float at, Tween tween)
    {
        Tweens.Remove(tween); // from now on the sequence moves it
        if (tween.IsLooping) tween.SetLoops(1);
        // Without the tween's own delay, so that a joined tween counts its delay from the same
        // point.
        _lastStart = at;
        return Put(new(tween, null, at + tween.Delay));
    }

    public Sequence InsertCallback(float at, Action call) => Put(new(null, call, at));

    private Sequence Put(Part part)
    {
        _parts.Add(part);
        _sorted = false;
        Duration = MathF.Max(Duration, part.End);
        return this;
    }

    private protected override void Capture()
    {
        if (_sorted) return;
        // OrderBy is stable: parts with equal starts keep the order in which they were added,
        // which List.Sort does not promise.
        var ordered = _parts.OrderBy(p => p.Start).ToList();
        _parts.Clear();
        _parts.AddRange(ordered);
        _sorted = true;
    }

    private float _at;

    private protected override void Apply(float share)
    {
        var time = share * Duration;
        // An ease such as InBack can lower the time in mid-run. Equal times count as forwards, so
        // callbacks at 0 run on the first call.
        var forwards = time >= _at;
        _at = time;
        if (forwards) Forwards(time); else Back(time);
    }

    private void Forwards(float time)
    {
        for (var i = 0; i < _parts.Count && IsActive; i++)
        {
            var part = _parts[i];
            if (part.Done || part.Start > time + 1e-6f) continue;
            // A long step still lands on the exact end: for a part from 1 to 1.5, time 1.8 seeks
            // to 0.5 and finishes.
            part.Done = time >= part.End - 1e-6f;
            if (part.Call != null) Guard.Run(part.Call, Target);
            if (part.Tween is not { IsActive: true, HasLostTarget: false } tween) continue;
            tween.Seek(part.Done ? tween.TotalDuration : time - part.Start);
            if (part.Done) tween.Finish();
        }
    }

    private void Back(float time)
    {
        for (var i = _parts.Count - 1; i >= 0 && IsActive; i--)
        {
            var part = _parts[i];
            if (part.End < time || part.Tween is not { IsActive: true, HasLostTarget: false } tween || part.Start > time && !part.Done)
                continue;
            part.Done = false;
            tween.Rewind();
            if (time > part.Start) tween.Seek(time - part.Start);
        }
        // Callbacks do not run on the way back, but are armed again: one at 1 runs twice when time
        // goes 1.2, 0.8, 1.1.
        foreach (var part in _parts)
            if (part.Start > time) part.Done = false;
    }

    private protected override void LoopAgain()
    {
        // Last part first, so that where two tweens move the same value, the earlier one is
        // rewound last.
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            _parts[i].Done = false;
            _parts[i].Tween?.Rewind();
        }
        // Otherwise the next round's first small time would count as a step back.
        _at = 0;
    }
}
