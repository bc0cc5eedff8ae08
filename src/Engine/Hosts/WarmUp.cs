namespace Engine;

/// <summary>
/// Loads slow libraries on another thread while the window opens. Nothing waits for it and nothing needs it: the first
/// picture only comes sooner.
/// </summary>
internal static class WarmUp
{
    private const string Dot =
        """<svg><defs><linearGradient id="a" x2="1"><stop offset="0" stop-color="#FFF"/></linearGradient></defs>"""
        + """<path fill="url(#a)" d="M0 0H9V9Z"/></svg>""";

    public static void Start()
    {
        Task.Run(static () => PreferenceFile.Open(":memory:", []).Dispose()).Forget();
        Task.Run(static () => GeneralJson.Read<Dictionary<string, int[]>>("""{ "a": [1] }""")).Forget();
        Task.Run(static () => Fonts.Own(FontWeight.Black)).Forget();
        Task.Run(static () => new SvgPicture("dot", Dot, new(9)).Make(RasterPlan.Whole(new(9, 9))).Image.Dispose()).Forget();
    }
}
