/*
 * Matches the argument list against three command shapes. The make and wav commands both go
 * through Render, which hands each finished clip to a write callback, so they differ in how the
 * samples are stored and not in how they are made. The exit code is 0 for success, 1 for a failed
 * check or an IOException, and 2 when the arguments fit no shape.
 */
namespace SoundSmith;

/// <summary>The command line: makes the game's sounds, writes them for a quick listen, or checks them.</summary>
internal static class Program
{
    private const string Usage = """
        make [name…]         render and encode the named clips, or all of them, into assets/sounds
        wav FOLDER [name…]   the same as plain sound files, for listening while tuning
        check                measure the encoded clips and fail when something is off
        """;

    private static int Main(string[] args)
    {
        try
        {
            switch (args)
            {
                case ["make", .. var names]:
                    var folder = SoundFolder.Find();
                    Render(names, folder.Write);
                    folder.WriteTexts();
                    return 0;
                case ["wav", var path, .. var names]:
                    Directory.CreateDirectory(path);
                    Render(names, (name, channels) => File.WriteAllBytes(Path.Combine(path, name + ".wav"), Wav.Bytes(channels)));
                    return 0;
                case ["check"]:
                    Engine.Log.ConsoleLevel = Engine.LogLevel.Error;
                    return new Listener(SoundFolder.Find()).Check() ? 0 : 1;
                default:
                    Console.WriteLine(Usage);
                    return 2;
            }
        }
        catch (IOException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }

    /// <summary>
    /// Names are compared with the known clips before the first one is rendered, so a mistyped name
    /// stops the run with no clip written; Main prints the exception's message.
    /// </summary>
    private static void Render(string[] names, Action<string, double[][]> write)
    {
        if (names.Except([.. Effect.All.Select(e => e.Name), SoundFolder.Music]).FirstOrDefault() is { } unknown)
            throw new IOException($"there is no clip named {unknown}");

        foreach (var effect in Effect.All.Where(e => Wanted(e.Name)))
            write(effect.Name, [Finish.Render(effect).Samples]);
        if (Wanted(SoundFolder.Music))
        {
            var (left, right) = NightMarket.Play();
            // Effects pass one channel, the music two: left first, then right.
            write(SoundFolder.Music, [left, right]);
        }

        bool Wanted(string name) => names.Length == 0 || names.Contains(name);
    }
}
