using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Seconds since the machine started, sleep included; the player cannot set it. <c>Stopwatch</c> counts sleep on Windows only.
/// </summary>
internal static partial class BootClock
{
    private const int None = -1, LinuxBootTime = 7, MacMonotonic = 6;
    private static readonly int s_clock = OperatingSystem.IsLinux() ? LinuxBootTime : OperatingSystem.IsMacOS() ? MacMonotonic : None;

    public static double Seconds => s_clock != None && Read(s_clock, out var now) == 0
        ? now.Seconds + now.Nanoseconds / 1e9
        : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    private readonly record struct Reading(nint Seconds, nint Nanoseconds);

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Reading now);
}
