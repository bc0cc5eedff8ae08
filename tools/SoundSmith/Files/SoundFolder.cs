namespace SoundSmith;

/// <summary>The game's sound folder: a clip for every name, and the list that tells the game their order.</summary>
public sealed class SoundFolder(string path)
{
    public const string Music = "music_bg";

    private const int EffectKilobits = 80, MusicKilobits = 112;

    /// <summary>Finds the folder from anywhere inside the project.</summary>
    public static SoundFolder Find()
    {
        for (var at = new DirectoryInfo(Environment.CurrentDirectory); at != null; at = at.Parent)
            if (Path.Combine(at.FullName, "assets", "sounds") is var path && Directory.Exists(path)) return new SoundFolder(path);
        throw new IOException("no folder assets/sounds here or above: run this inside the project");
    }

    /// <summary>The list as it should stand in clips.json.</summary>
    public static string List =>
        $$"""
        {
          "effects": [
        {{Rows(Effect.All.Select(e => e.Name))}}
          ],
          "music": [
        {{Rows([Music])}}
          ]
        }

        """;

    public bool ListIsCurrent => File.Exists(ListPath) && File.ReadAllText(ListPath) == List;

    public bool ScoreIsCurrent => File.Exists(ScorePath) && File.ReadAllText(ScorePath) == ScoreSheet.Write();

    public long Bytes => new DirectoryInfo(path).EnumerateFiles().Sum(f => f.Length);

    private string ListPath => Path.Combine(path, "clips.json");

    // It stands beside the guide of this tool.
    private string ScorePath => Path.Combine(path, "../../tools/SoundSmith/SCORE.md");

    /// <summary>Writes the list of the clips, and the score of the music.</summary>
    public void WriteTexts()
    {
        File.WriteAllText(ListPath, List);
        File.WriteAllText(ScorePath, ScoreSheet.Write());
    }

    public void Write(string name, params double[][] channels) =>
        Vorbis.Write(ClipPath(name), name == Music ? MusicKilobits : EffectKilobits, channels);

    public double[][] Read(string name) => Vorbis.Read(ClipPath(name));

    private string ClipPath(string name) => Path.Combine(path, name + ".ogg");

    private static string Rows(IEnumerable<string> names) =>
        string.Join(",\n", names.Select((name, id) => $$"""    { "id": {{id}}, "name": "{{name}}" }"""));
}
