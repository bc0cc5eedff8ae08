namespace Stages;

/// <summary>A point in a season: its day, counted from 1, and the player's level.</summary>
public readonly record struct SeasonMoment(int Day, int Level) : IComparable<SeasonMoment>
{
    public int CompareTo(SeasonMoment other) => (Day, Level).CompareTo((other.Day, other.Level));

    public override string ToString() => $"day {Day}, level {Level}";
}
