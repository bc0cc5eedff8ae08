namespace Engine;

/// <summary>
/// What a server knows this installation by. The id has a file of its own in the data folder, so it outlives a lost saved
/// game, and two data folders on one machine are two devices.
/// </summary>
public static class DeviceId
{
    private static readonly PerRun<string> s_id = new(ReadOrMake);

    /// <summary>The id, which is made on first use. Where the folder cannot be written it lasts for this run only.</summary>
    public static string Read() => s_id.Value;

    private static string ReadOrMake()
    {
        var path = Files.InData("device-id");
        var id = Guid.NewGuid().ToString("N");
        try
        {
            if (File.Exists(path) && Guid.TryParse(File.ReadAllText(path), out var stored)) return stored.ToString("N");
            Files.Replace(path, id);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The device id cannot be kept in {path}: {error.Message}");
        }
        return id;
    }
}
