using System.Globalization;

namespace Workbench;

/// <summary>Reads the words behind a command. What it refuses is known before any work has begun.</summary>
internal static class Words
{
    public static int Number(string word, int least = 1) => int.TryParse(word, out var number) && number >= least
        ? number
        : throw new RefusedException($"\"{word}\" should be a whole number from {least} on");

    /// <summary>Null for a word that is no moment.</summary>
    public static float? Seconds(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) && float.IsFinite(seconds) && seconds >= 0
            ? seconds
            : null;

    /// <summary>Refuses a file that cannot be written. Missing folders are made.</summary>
    public static void CheckFile(string file)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            var isNew = !File.Exists(file);
            File.OpenWrite(file).Dispose();
            if (isNew) File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new RefusedException($"\"{file}\" cannot be written: {error.Message}");
        }
    }
}

/// <summary>Says in a line what the caller has to mend. Other exceptions are faults of the program, and keep their trace.</summary>
internal sealed class RefusedException(string message) : Exception(message);
