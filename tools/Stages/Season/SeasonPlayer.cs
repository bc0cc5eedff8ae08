using Desktop.Services;
using Desktop.Store;
using LiveOps;
using Runtime;

namespace Stages;

/// <summary>A new player who plays for days through the real screens, by taps alone: ten wins a day, in three launches.</summary>
/// <param name="pays">True for a player who watches videos and buys for money.</param>
/// <param name="seed">The same seed plays the same season.</param>
public sealed class SeasonPlayer(bool pays, int seed)
{
    private const int Morning = 8, Noon = 13, Evening = 20;
    private const int DayOfWrongClock = 3, DaysAhead = 200, DayOfSleep = 5, HoursAsleep = 5;

    private static readonly (int Hour, int Wins)[] s_sittings = [(Morning, 2), (Noon, 3), (Evening, 5)];
    /// <summary>A Monday. Four days reach the next month, five weeks the one after it.</summary>
    private static readonly DateTime s_firstDay = new(2027, 3, 29, 0, 0, 0, DateTimeKind.Utc);

    private readonly SeasonDiary _diary = new();
    private readonly RandomSource _chance = new(seed);
    private readonly Spender _spender = new(pays, new(seed));
    private MonetConfig _prices = new();

    /// <summary>One start finds the clock far ahead, and one day the machine sleeps with the game open.</summary>
    public bool HasOddClock { get; init; }
    /// <summary>Where a picture of a screen without a way on is saved; null saves none.</summary>
    public string? PictureFolder { get; init; }
    /// <summary>Called after every launch. Tests plant faults with it.</summary>
    public Action? AfterLaunch { get; init; }

    /// <summary>Plays in apps of its own: no other may be running.</summary>
    public SeasonDiary Play(int days)
    {
        var folder = Directory.CreateTempSubdirectory("season").FullName;
        Log.Written += NoteError;
        try
        {
            for (var day = 1; day <= days; day++)
            {
                _diary.BeginDay(day);
                _spender.Day = day;
                foreach (var (hour, wins) in s_sittings)
                {
                    var isAhead = HasOddClock && day == DayOfWrongClock && hour == Morning;
                    Sit(folder, s_firstDay.AddDays(day - 1 + (isAhead ? DaysAhead : 0)).AddHours(hour), wins);
                }
            }
        }
        finally
        {
            Log.Written -= NoteError;
            Directory.Delete(folder, recursive: true);
        }
        SeasonRules.Check(_diary, pays, _prices);
        return _diary;
    }

    private void NoteError(LogLevel level, string line)
    {
        if (level == LogLevel.Error) _diary.Fault(line);
    }

    private void Sit(string folder, DateTime start, int wins)
    {
        using var app = new HeadlessApp(540, 960, _chance.Range(0, int.MaxValue), start, folder);
        OutsideServices.Plug(TestStoreAnswer.Pay);
        _diary.Subscribe();
        GameScenes.Open();
        _diary.Counters.CheckLaunch();
        _prices = Spender.Prices;
        AfterLaunch?.Invoke();
        var sitting = new Sitting(app, _spender, _diary, _chance);
        if (HasOddClock && _diary.Now.Day == DayOfSleep && start.Hour == Noon)
        {
            if (!sitting.Play(1)) NoteDeadEnd(app);
            app.Skip(HoursAsleep * 3600);
            wins--;
        }
        if (!sitting.Play(wins)) NoteDeadEnd(app);
        _diary.Counters.NoteLeaving();
        _diary.Adverts.EndLaunch();
        if (start.Hour == Evening) _diary.EndDay();
        // At noon the game is killed: it must have saved by itself.
        if (start.Hour != Noon) app.Quit();
    }

    private void NoteDeadEnd(HeadlessApp app)
    {
        _diary.Fault($"no way on from {(ScreenTapper.TopPanel is { } panel ? SeasonDiary.NameOf(panel) : Scenes.Active.Name)}");
        var name = $"stuck-{(pays ? "payer" : "free")}-{_diary.Faults.Count}.png";
        if (PictureFolder != null) app.SavePicture(Path.Combine(PictureFolder, name));
    }
}
