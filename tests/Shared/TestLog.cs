using System.Reflection;
using System.Runtime.CompilerServices;
using Xunit.Sdk;

[assembly: Testing.FailOnLoggedErrors]

namespace Testing;

/// <summary>
/// Watches the log for every test. The engine logs a failing handler and goes on, so an error in the log fails the test,
/// unless the test expects it.
/// </summary>
internal static class TestLog
{
    private static readonly List<(LogLevel Level, string Text)> s_lines = [];
    private static readonly List<string> s_expected = [];
    private static readonly List<string> s_allowed = [];

    /// <summary>The test must log an error that contains this text, before or after this call. It may do so more than once.</summary>
    public static void ExpectError(string text) => s_expected.Add(text);

    /// <summary>Errors that contain this text may or may not come: for tests that feed the game random damage.</summary>
    public static void AllowErrors(string text = "") => s_allowed.Add(text);

    /// <summary>What the running test has logged so far at one level.</summary>
    public static List<string> Logged(LogLevel level)
    {
        lock (s_lines) return [.. from line in s_lines where line.Level == level select line.Text];
    }

    /// <summary>Subscribes before the first test's constructor runs, so that errors during its set-up count too.</summary>
    [ModuleInitializer]
    internal static void Subscribe() => Log.Written += static (level, text) =>
    {
        lock (s_lines) s_lines.Add((level, text));
    };

    /// <summary>Throws when the errors differ from those expected, and forgets all for the next test.</summary>
    internal static void Verify()
    {
        var errors = Logged(LogLevel.Error);
        List<string> faults =
        [
            .. from error in errors where !s_expected.Concat(s_allowed).Any(error.Contains) select "Logged: " + error,
            .. from text in s_expected where !errors.Exists(error => error.Contains(text)) select "Expected but not logged: " + text,
        ];
        lock (s_lines) s_lines.Clear();
        s_expected.Clear();
        s_allowed.Clear();
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults.Distinct().Take(10)));
    }
}

/// <summary>
/// Runs <see cref="TestLog.Verify"/> after each test. That is before the test class is disposed: an error logged there
/// fails the next test.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class FailOnLoggedErrorsAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest) => TestLog.Verify();
}
