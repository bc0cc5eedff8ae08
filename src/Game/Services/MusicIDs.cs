/// <summary>The pieces of music in the order of the clip list.</summary>
public static class MusicIDs
{
    public enum Music { music_bg }

    public const int music_bg = (int)Music.music_bg;

    public static readonly IReadOnlyList<string> idStrings = Enum.GetNames<Music>();
}
