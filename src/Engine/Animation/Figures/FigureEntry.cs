namespace Engine;

/// <summary>One playing of an animation on a track.</summary>
public sealed class FigureEntry
{
    internal readonly FigureAnimation? Animation;
    /// <summary>Seconds after the start of the entry before; 0 waits for that one's end.</summary>
    internal readonly float Delay;
    private int _raised, _loops;

    internal FigureEntry(FigureAnimation? animation, bool loops, float delay)
    {
        Animation = animation;
        Loops = loops;
        Delay = delay;
    }

    /// <summary>Raised at each end of the animation, so once a loop for a looping one.</summary>
    public event Action? Completed;
    /// <summary>Raised with the name of each event that the animation passes.</summary>
    public event Action<string>? MomentReached;

    public string Name => Animation?.Name ?? "";
    public bool Loops { get; }
    /// <summary>Seconds since it began, whole loops included.</summary>
    public float Time { get; private set; }
    public float Duration => Animation?.Length ?? 0;
    /// <summary>True once the animation has played to its end.</summary>
    public bool IsComplete { get; private set; }

    internal float Shown => !Loops ? MathF.Min(Time, Duration) : Duration > 0 ? Time % Duration : 0;

    internal void Rewind()
    {
        Time = 0;
        IsComplete = false;
        _raised = 0;
        _loops = 0;
    }

    /// <summary>Advances the time and raises the events passed. False when a listener has stopped the entry.</summary>
    internal bool Advance(float seconds, FigurePlayer player)
    {
        Time += seconds;
        var events = Animation?.Events ?? [];
        while (true)
        {
            var begin = _loops * Duration;
            while (_raised < events.Length && begin + events[_raised].Time <= Time)
            {
                var name = events[_raised++].Name;
                MomentReached?.Invoke(name);
                player.RaiseMoment(name);
                if (!player.Plays(this)) return false;
            }
            if (Time < begin + Duration || (IsComplete && !Loops)) return true;
            IsComplete = true;
            if (Loops && Duration > 0)
            {
                _loops++;
                _raised = 0;
            }
            Completed?.Invoke();
            if (!player.Plays(this)) return false;
            if (!Loops || Duration <= 0) return true;
        }
    }
}
