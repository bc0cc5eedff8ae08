/*
 * Lays out and draws labels on one canvas in a HeadlessApp and checks the outcome in two ways.
 * Layout tests read Lines, ShownSize, Fits and PreferredSize right after Show, with no frame in
 * between. Drawing tests take a picture and examine its pixels, or compare the counters of
 * TextPictures before and after Draw. Those counters are static, so tests compare them with an
 * earlier reading or set a bound of their own.
 */
using SkiaSharp;

namespace EngineTests;

public sealed class TextTests : IDisposable
{
    /// <summary>
    /// The app must come first, since the constructor adds the canvas to its active scene.
    /// </summary>
    private readonly HeadlessApp _app = new(540, 1170);
    private readonly SceneObject _canvas = new("Canvas") { new Canvas() };

    public TextTests() => Scenes.Active.Add(_canvas);
    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Each call adds one more label and leaves the earlier ones on the canvas, so a later picture
    /// shows them too.
    /// </summary>
    private Label Show(string text, float width = 500, float height = 200, TextStyle? style = null)
    {
        var label = _canvas.Add(new SceneObject("Text")).Add(new Label { Text = text, Style = style ?? TextStyle.Button });
        label.Rect.Size = new(width, height);
        return label;
    }

    /// <summary>
    /// Taking the picture makes the labels paint; the picture itself is not needed.
    /// </summary>
    private void Draw()
    {
        _app.Step();
        _app.Picture().Dispose();
    }

    private int CountPixels(Func<SKColor, bool> which)
    {
        using var picture = _app.Picture();
        return picture.Pixels.Count(which);
    }

    /// <summary>
    /// After the text come the box, the expected lines joined by a bar, and the range for the
    /// letters' size. The same five words wrap in a box 110 high but must shrink onto one line in
    /// one 40 high. Two breaks in a row leave an empty line.
    /// </summary>
    [Theory]
    [InlineData("PLAY", 300, 60, "PLAY", 40, 40)]
    [InlineData("CLAIM REWARD", 280, 60, "CLAIM REWARD", 30, 39)] // a heading shrinks before it wraps
    [InlineData("CLAIM YOUR GREAT REWARD NOW", 330, 110, "CLAIM YOUR GREAT|REWARD NOW", 28, 40)]
    [InlineData("CLAIM YOUR GREAT REWARD NOW", 330, 40, "CLAIM YOUR GREAT REWARD NOW", 12, 27)]
    [InlineData("one\ntwo<br><br>four", 300, 300, "one|two||four", 40, 40)]
    public void HeadingsShrinkThenWrap(string text, float width, float height, string lines, float smallest, float largest)
    {
        var label = Show(text, width, height);
        Assert.Equal(lines, string.Join("|", label.Lines));
        Assert.InRange(label.ShownSize, smallest, largest);
    }

    [Fact]
    public void RunningTextWrapsAtFullSizeAndShrinksOnlyWhenItMust()
    {
        var label = Show("Serve the guests before their patience is at an end.", 460, 300, TextStyle.Body);
        Assert.Equal(["Serve the guests", "before their patience", "is at an end."], label.Lines);
        // Aligned left, a line takes as many words as it has room for; before, the breaks were
        // chosen to even out the lines.
        label.Align = TextAlign.Left;
        Assert.Equal(["Serve the guests before", "their patience is at an", "end."], label.Lines);
        Assert.Equal((40, true), (label.ShownSize, label.Fits));
        label.Rect.Height = 90;
        Assert.InRange(label.ShownSize, 28, 39);
        // There is a limit to shrinking: in a box this small the text is reported as not fitting.
        label.Rect.Size = new(160, 40);
        Assert.False(label.Fits);
    }

    /// <summary>Softened letters grow together with their accents where the gap is narrow.</summary>
    [Theory]
    [InlineData("é", 2)]
    [InlineData("ố", 3)]
    [InlineData("ỗ", 3)]
    [InlineData("ắ", 3)]
    [InlineData("ụ", 2)]
    public void AccentsOfCapitalsStandApart(string letter, int pieces)
    {
        // The title style turns the letter into a capital. With a plain fill and a black outline,
        // the red channel alone tells letter from surroundings.
        Show(letter, 400, 100, TextStyle.Title with { FillBottom = null, Outline = Color.Black }).FontSize = 60;
        using var picture = _app.Picture();
        var pixels = picture.Pixels;
        var white = Enumerable.Range(0, pixels.Length).Where(i => pixels[i].Red > 128).ToHashSet();
        var found = 0;
        // Each round removes one connected group of bright pixels, so the rounds count the
        // separate pieces: Ố gives the O, the circumflex and the acute.
        for (; white.Count > 0; found++)
        {
            var piece = new Stack<int>([white.First()]);
            while (piece.TryPop(out var at))
                if (white.Remove(at))
                    foreach (var next in (int[])[at - 1, at + 1, at - picture.Width, at + picture.Width]) piece.Push(next);
        }
        Assert.Equal(pieces, found);
    }

    /// <summary>
    /// Lines holds the text without its tags, so a tag spoiled by the change to capitals would show
    /// up here.
    /// </summary>
    [Fact]
    public void TitlesAreDrawnInCapitalsAndKeepTheirTags() =>
        Assert.Equal(["FÜR DICH"], Show("Für <color=#ffd25a>dich</color>", 800, 100, TextStyle.Title).Lines);

    [Fact]
    public void LinesWithoutSpacesBreakBetweenLettersButNotBeforeAComma()
    {
        var label = Show("炭火の屋台へようこそ、おいしい串焼き。", 200, 800, TextStyle.Body);
        // Ten widths from 200 down to 110 move the breaks through the text, so that some would
        // fall right before a comma or full stop.
        for (; label.Rect.Width > 100; label.Rect.Width -= 10)
        {
            Assert.True(label.Lines.Count() > 1);
            Assert.DoesNotContain(label.Lines, static l => l[0] is '、' or '。');
        }
    }

    [Fact]
    public void JapaneseWordsStayWholeWhileThereIsRoomAndNoWordIsLeftAlone()
    {
        var label = Show("動画でギフトを受け取ってください。", 100, 800, TextStyle.Body);
        // The full text is a little too wide for this, and the break must fall between phrases,
        // not at the last letter that fits.
        label.Rect.Width = label.PreferredSize().X * .7f;
        Assert.Equal(["動画でギフトを", "受け取ってください。"], label.Lines);

        label.Text = "one two six ten one two six ten";
        // Filling the first line to its end would leave only the last word for the second.
        label.Rect.Width = label.PreferredSize().X * .95f;
        Assert.Equal(["one two six ten", "one two six ten"], label.Lines);
    }

    [Theory]
    [InlineData("You made it! The next race starts soon.", "You made it!|The next race starts soon.")]
    [InlineData("Oh, the next race starts very soon", "Oh, the next race|starts very soon")] // a line of one short word looks worse
    [InlineData("通关摘辣椒，战胜其他厨师！", "通关摘辣椒，|战胜其他厨师！")]
    public void CentredLinesEndWhereASpeakerPauses(string text, string lines)
    {
        var label = Show(text, 100, 800, TextStyle.Body);
        // Just too narrow for one line, so there must be a break, and the test is about its place.
        label.Rect.Width = label.PreferredSize().X * .95f;
        Assert.Equal(lines, string.Join("|", label.Lines));
    }

    [Fact]
    public void ALabelFitsTheSizeItPrefers()
    {
        var label = Show("A text of several words, some of them long", style: TextStyle.Body);
        // A width of 0 sets no bound. The preferred size must be just large enough: if it were
        // rounded down, the label would shrink or wrap anew.
        foreach (var width in new[] { 0f, 300, 450 })
        {
            label.Rect.Size = label.PreferredSize(width);
            Assert.Equal((40, true), (label.ShownSize, label.Fits));
            Assert.True(width == 0 || label.Rect.Width <= width);
        }
        Assert.Equal(Vector2.Zero, Show("").PreferredSize());
    }

    [Fact]
    public void AHeadingAsksForOneLineWhenShrinkingIsEnough()
    {
        var label = Show("CLAIM REWARD");
        var free = label.PreferredSize();
        // At .8 of the free width smaller letters still do on one line; at .6 the heading asks for
        // more height, which means a second line.
        label.Rect.Size = label.PreferredSize(free.X * .8f);
        Assert.Equal((1, true), (label.Lines.Count(), label.Fits));
        Assert.True(label.PreferredSize(free.X * .6f).Y > free.Y);
    }

    /// <summary>
    /// Only a known tag with a usable value disappears; anything else stays as typed. Closing tags
    /// may cross, and an unknown font name is dropped with its tag, while a bad align stays.
    /// </summary>
    [Theory]
    [InlineData("a<b>b</b><i>c</i><u>d</u><s>e</s>", "abcde")]
    [InlineData("<color=#FF0000>x</color> <size=50%>y</size><SIZE=+4>z", "x yz")]
    [InlineData("1 < 2 <3 <unknown> </div> <size=big>", "1 < 2 <3 <unknown> </div> <size=big>")]
    [InlineData("<b><i>crossed</b></i>", "crossed")]
    [InlineData("<font=9>x</font><font=Roboto-Bold>y</font><align=9>", "xy<align=9>")]
    public void TagsAreTakenOutAndTheRestStands(string text, string letters)
    {
        var label = Show(text, 2000);
        Assert.Equal([letters], label.Lines);
        label.RichText = false;
        Assert.Equal([text], label.Lines);
    }

    [Fact]
    public void TagsAndTintsColourTheLetters()
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { Background = Color.Black } });
        Show("<color=red>MM</color>MM", style: TextStyle.Badge);
        Assert.InRange(CountPixels(static c => c == SKColors.Red), 100, 5000);
        var label = Show("MM", style: TextStyle.Body);
        // Moved away from the first label, so that the two do not overlap.
        label.Rect.AnchoredPosition = new(0, 300);
        label.Color = "#00FF0080";
        // Alpha 80 is 128 of 255, so full green over the black background becomes 128.
        Assert.InRange(CountPixels(static c => c is { Red: 0, Green: 128, Blue: 0 }), 100, 5000);
    }

    /// <summary>
    /// The second argument names the colours from left to right as they appear. The first strong
    /// letter sets the direction: a line that starts in Hebrew has its first word at the right.
    /// </summary>
    [Theory]
    [InlineData("<color=red>אב</color> <color=green>גד</color>", "green red")]
    [InlineData("<color=red>محمد</color> <color=green>12:30</color> <color=blue>Ali</color>", "blue green red")]
    [InlineData("<color=red>אב</color> (<color=green>Ali</color>) <color=blue>7</color>", "blue green red")]
    [InlineData("<color=red>Ali</color> <color=green>אב</color> <color=blue>7</color>", "red blue green")] // as one reads "אב 7"
    [InlineData("<color=red>Ali</color> (<color=green>محمد</color>) <color=blue>Khan</color>", "red green blue")]
    public void ArabicAndHebrewRunFromRightToLeft(string text, string seen)
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { Background = Color.Black } });
        Show(text, 1000, style: TextStyle.Badge);
        using var picture = _app.Picture();
        // Green in a tag is the full 0, 255, 0, whereas SKColors.Green is darker and would not
        // match.
        var places = new (string Name, SKColor Color)[] { ("red", new(255, 0, 0)), ("green", new(0, 255, 0)), ("blue", new(0, 0, 255)) }
            .Select(ink => (ink.Name, Left: LeftEdge(picture, ink.Color)));
        Assert.Equal(seen, string.Join(' ', places.Where(static p => p.Left >= 0).OrderBy(static p => p.Left).Select(static p => p.Name)));
    }

    private static int LeftEdge(SKBitmap picture, SKColor color)
    {
        // Going column by column makes the first hit the leftmost. The match is exact, so blended
        // edges do not count, and a missing colour gives -1.
        for (var x = 0; x < picture.Width; x++)
            for (var y = 0; y < picture.Height; y++)
                if (picture.GetPixel(x, y) == color) return x;
        return -1;
    }

    [Fact]
    public void ArabicLettersJoin()
    {
        // Joined forms of this letter are narrower than the one that stands alone, so four
        // together must be clearly less than four times as wide.
        if (Fonts.CanDraw("ب")) Assert.True(Show("بببب").PreferredSize().X < 3.5f * Show("ب").PreferredSize().X);
    }

    [Theory]
    [InlineData("🇫🇷"), InlineData("👨‍👩‍👧"), InlineData("👍🏽"), InlineData("1️⃣"), InlineData("🏃‍♂️"), InlineData("❤️‍🔥")]
    public void AnEmojiOfSeveralSignsIsOnePicture(string emoji)
    {
        if (OperatingSystem.IsWindows()) return; // its font has no flags
        // Signs drawn one by one would add up their widths; joined, the family is as wide as the
        // man alone, give or take one unit.
        if (Fonts.CanDraw("🇫👨🏽")) Assert.Equal(Show("👨").PreferredSize().X, Show(emoji).PreferredSize().X, 1f);
    }

    [Fact]
    public void LettersAreDrawnOnceForPulsesFadesAndEqualTexts()
    {
        var label = Show("PULSE");
        var painted = TextPictures.Painted;
        label.Transform.LocalScale = Vector3.Zero;
        Draw();
        // At scale zero nothing can be seen, so nothing is painted.
        Assert.Equal(painted, TextPictures.Painted);
        label.Transform.LocalScale = Vector3.One;
        Draw();
        Assert.Equal(++painted, TextPictures.Painted);
        // Each scale lasts a single frame and the last is 1 again, so none of them rests long
        // enough to be painted anew.
        foreach (var scale in new[] { 1.05f, 1.1f, 1.15f, .9f, .3f, 1 })
        {
            label.Transform.LocalScale = new(scale, scale, 1);
            Draw();
        }
        label.Color = label.Color.WithAlpha(.3f);
        // An equal text shares the picture that exists, even beside a faded label.
        Show("PULSE");
        Draw();
        Assert.Equal(painted, TextPictures.Painted);
        // What rests at another size gets letters of that size.
        label.Transform.LocalScale = new(1.5f, 1.5f, 1);
        for (var i = 0; i < 5; i++) Draw();
        Assert.Equal(painted + 1, TextPictures.Painted);
    }

    [Fact]
    public void KeptPicturesStayBelowTheirBoundAndRunningNumbersLeaveAtOnce()
    {
        var label = Show("");
        var before = TextPictures.Bytes;
        for (var i = 0; i < 100; i++)
        {
            label.Text = $"{i:N0}";
            Draw();
        }
        // A hundred texts were drawn in turn. The bound holds only if the picture of a replaced
        // text is let go.
        Assert.InRange(TextPictures.Bytes - before, 0, 50_000);

        var most = TextPictures.MostBytes;
        TextPictures.MostBytes = 300_000;
        for (var i = 0; i < 30; i++) Show($"Text number {i}");
        Draw();
        Assert.InRange(TextPictures.Bytes, 1, 300_000);
        // The limit is static and would otherwise stay low for later tests.
        TextPictures.MostBytes = most;
    }

    [Fact]
    public void NoTextLosesItsLettersToAFullCache()
    {
        const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
        var painted = TextPictures.Painted;
        // Different outlines keep the labels from sharing a picture, so 35 are needed in the same
        // frame. One dropped and painted again would raise the count above 35.
        for (var i = 0; i < 35; i++) Show(Letters, style: TextStyle.Label with { OutlineWidth = .1f + i * .001f });
        Draw();
        Assert.Equal(painted + 35, TextPictures.Painted);
    }

    [Fact]
    public void AScriptWithoutFontIsReportedAtMostOnce()
    {
        var lines = new List<string>();
        void Note(LogLevel level, string line) => lines.Add(line);
        Log.Written += Note;
        Show("\u16A0\u16A1\u16A2 \u16A3");
        Show("\u16A4\u16A5");
        Draw();
        Log.Written -= Note;
        // Six missing letters in two labels may give one line; none appears where a font has them.
        Assert.InRange(lines.Count, 0, 1);
    }

    [Fact]
    public void ATypewriterShowsLettersOneByOneThenAll()
    {
        var label = Show("<b>Four</b> words");
        var writer = label.Owner.Add(new Typewriter { LettersPerSecond = 10 });
        Time.Scale = 0;
        writer.Play();
        Assert.Equal((0, 10), (label.VisibleLetters, label.LetterCount));
        // The space counts as a letter and tags do not, hence ten. At ten a second, .55 s show
        // five whole letters although game time stands still. Afterwards -1 means no limit.
        _app.Run(.55f);
        Assert.Equal((5, true), (label.VisibleLetters, writer.IsWriting));
        _app.Run(1);
        Assert.Equal((-1, false), (label.VisibleLetters, writer.IsWriting));
    }
}
