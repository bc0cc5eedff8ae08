using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Workbench;

/// <summary>
/// Plays trials side by side, each in a worker process, as many as there are processors. Workers stay for the next trial, since
/// starting one costs as much as a hundred games.
/// </summary>
internal sealed class TrialCrew : IDisposable
{
    public const string WorkerCommand = "trial-worker";
    private const int MostWaiting = 200;
    private static readonly string s_memoryFile = Path.Combine(AppContext.BaseDirectory, "level-trials.txt");

    private readonly ConcurrentBag<Process> _idle = [];
    private readonly ConcurrentDictionary<string, TrialResult> _results = [];
    private readonly SemaphoreSlim _processors = new(Environment.ProcessorCount);
    private readonly Lock _writing = new();
    private readonly bool _remembers;

    /// <param name="remembers">Results are kept beside the program, and a trial that was played before is not played again.</param>
    public TrialCrew(bool remembers)
    {
        _remembers = remembers;
        ThreadPool.SetMinThreads(MostWaiting, 1); // they only wait for workers
        if (!remembers || !File.Exists(s_memoryFile)) return;
        foreach (var line in File.ReadLines(s_memoryFile))
            if (line.Split(' ', 2) is [var key, var result]) _results[key] = JsonSerializer.Deserialize<TrialResult>(result)!;
    }

    /// <summary>Remembered results know boards and templates, but not the code: forget them when rules or players have changed.</summary>
    public static void Forget() => File.Delete(s_memoryFile);

    /// <summary>Does some work for each of the jobs, a few at a time. Results come in order.</summary>
    public static IEnumerable<TResult> Each<TJob, TResult>(IEnumerable<TJob> jobs, Func<TJob, TResult> work) =>
        Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering).AsParallel().AsOrdered()
            .WithDegreeOfParallelism(Environment.ProcessorCount)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(work);

    /// <summary>The worker's side: a trial on each line of the input, its result on a line of the output.</summary>
    public static int Work()
    {
        var answers = Console.Out;
        Console.SetOut(Console.Error);
        while (Console.ReadLine() is { } line)
            answers.WriteLine(JsonSerializer.Serialize(JsonSerializer.Deserialize<LevelTrial>(line)!.Play()));
        return 0;
    }

    /// <summary>Blocks until the trial is played. Any thread may call it. Throws when the worker dies.</summary>
    public TrialResult Play(LevelTrial trial)
    {
        var question = JsonSerializer.Serialize(trial);
        var key = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(question)));
        if (_results.TryGetValue(key, out var known)) return known;

        var answer = Ask(question) ?? throw new InvalidOperationException($"Level {trial.Level} ended its worker");
        if (_remembers)
            lock (_writing) File.AppendAllText(s_memoryFile, $"{key} {answer}\n");
        return _results[key] = JsonSerializer.Deserialize<TrialResult>(answer)!;
    }

    private string? Ask(string question)
    {
        _processors.Wait();
        try
        {
            var worker = _idle.TryTake(out var idle) ? idle : StartWorker();
            worker.StandardInput.WriteLine(question);
            var answer = worker.StandardOutput.ReadLine();
            if (answer != null) _idle.Add(worker);
            return answer;
        }
        finally { _processors.Release(); }
    }

    private static Process StartWorker()
    {
        var start = OwnProcess.Describe(WorkerCommand);
        start.RedirectStandardInput = true;
        // Every game builds a whole scene and drops it: rare collections on one thread save a third of the time.
        start.Environment["DOTNET_gcConcurrent"] = "0";
        start.Environment["DOTNET_GCgen0size"] = "4000000";
        start.Environment["DOTNET_TieredPGO"] = "0";
        return Process.Start(start)!;
    }

    /// <summary>A worker ends when its input does.</summary>
    public void Dispose()
    {
        foreach (var worker in _idle)
        {
            worker.StandardInput.Close();
            worker.Dispose();
        }
        _processors.Dispose();
    }
}
