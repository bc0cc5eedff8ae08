/*
 * Pins helpers for numbers, colours, hashes, durations, Roman numerals, weighted picks, names,
 * lists and figure animation to exact results. Theories feed rows of input and expected output to
 * one assertion, while facts hold cases that need several steps. xUnit builds a new instance for
 * each row and fact, so the HeadlessApp in _app is fresh each time and is disposed afterwards.
 * Random helpers are checked by reseeding, by weights that leave one likely answer, or by
 * properties of the outcome.
 */
using Dorvance.Extensions;
using Runtime.Utilities;
using Vantle;

namespace VantleTests;

public sealed class HelperTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Digits beyond the third are cut, not rounded: 9999.7 is 9.9997K and must read 9.99K, not
    /// 10K. The first row keeps a small negative from showing as "-0".
    /// </summary>
    [Theory]
    [InlineData(-.4f, "0")]
    [InlineData(12.34f, "12.3")]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(9999.7f, "9.99K")]
    [InlineData(12345, "12.3K")]
    [InlineData(123456, "123K")]
    [InlineData(1234567, "1.23M")]
    [InlineData(-2500, "-2.5K")]
    public void LargeNumbersGetShort(float value, string text) => Assert.Equal(text, BigNumberHelper.ToKKKNumber(value, 3));

    /// <summary>
    /// Ties go to the even digit: 2.5 gives 2 but 3.5 gives 4, and .375 at two decimals is 37.5
    /// hundredths, so .38. Negative decimals round to the left of the point, so 25 at -1 is 2.5
    /// tens and gives 20.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 0, 2)]
    [InlineData(3.5f, 0, 4)]
    [InlineData(-2.5f, 0, -2)]
    [InlineData(.375f, 2, .38f)]
    [InlineData(25, -1, 20)]
    [InlineData(1.005f, 2, 1)]
    public void HalvesGoToTheEvenNeighbour(float value, int decimals, float rounded) =>
        Assert.Equal(rounded, MathHelper.Round(value, decimals));

    /// <summary>
    /// One prefix is accepted, two are not. Unreadable text gives a colour with alpha 00, which
    /// differs from black, whose alpha would be FF.
    /// </summary>
    [Theory]
    [InlineData("004998", "004998FF")]
    [InlineData("0xFF0000", "FF0000FF")]
    [InlineData("#F00", "FF0000FF")]
    [InlineData("zzz", "00000000")]
    [InlineData("##ff0000", "00000000")]
    [InlineData("0x#ff0000", "00000000")]
    [InlineData("", "00000000")]
    public void ColoursFromText(string text, string hex) => Assert.Equal(hex, ColorHelper.HexToColor(text).ToHex(withAlpha: true));

    /// <summary>
    /// The expected numbers are literals, so the hash must be the same in every process, unlike
    /// string.GetHashCode, which .NET seeds anew for each one.
    /// </summary>
    [Theory]
    [InlineData("", 371857150)]
    [InlineData("abc", 1099313834)]
    [InlineData("CurrencyChangedEvent", -2105971819)]
    public void HashesAreStable(string text, int hash) => Assert.Equal(hash, RUtil.GetStableHashCode(text));

    /// <summary>
    /// 90061 seconds are 86400 + 3600 + 60 + 1, one of each unit. Mmss drops whole hours, so 3700
    /// seconds (61:40) read 01:40. The warning still holds at 86400, exactly the 24 hours passed as
    /// the last argument.
    /// </summary>
    [Theory]
    [InlineData(TimeFormatType.AutoDetect, 86399, "23:59:59", true)]
    [InlineData(TimeFormatType.AutoDetect, 90061, "1d 01:01:01", false)]
    [InlineData(TimeFormatType.AutoDetectHideLongDays, 90061, "1d 01h", false)]
    [InlineData(TimeFormatType.AutoDetectNoWarning, -3, "0d:00:00:00", true)]
    [InlineData(TimeFormatType.Hhmmss, 360000, "100:00:00", false)]
    [InlineData(TimeFormatType.Ddhhmmss, 86400, "1d 00:00:00", true)]
    [InlineData(TimeFormatType.Mmss, 3700, "01:40", true)]
    [InlineData(TimeFormatType.Short, 3661, "61m 1s", false)]
    [InlineData(TimeFormatType.DdHh, 3599, "0d 00h", true)]
    public void Durations(TimeFormatType type, long seconds, string text, bool warning) =>
        Assert.Equal((text, warning), TimeUtility.FormatTimeDuration(seconds, type, 24));

    [Fact]
    public void SmallOnes()
    {
        Assert.Equal(("", "MCMXCIX"), (Roman.To(0), Roman.To(1999)));
        // NaN marks an element that does not count. Of the two strings of length 2 the earlier one
        // wins.
        Assert.Equal("bb", Runtime.Extensions.ListExtensions.ElementWithMin(["", "ccc", "bb", "aa"], static (string s) => s.Length > 0
            ? s.Length
            : float.NaN));
        // Each part gets two digits, 1 * 10000 + 2 * 100 + 3, and the trailing letter is ignored.
        Assert.Equal(10203, RUtil.GetVersionInt("1.2.3b"));
        Assert.Equal(("HU", "US"), (RUtil.GetCountryCode(SystemLanguage.Hungarian), RUtil.GetCountryCode((SystemLanguage)99)));
        Assert.Equal(1, RUtil.GetRandomIndexOfChances([0, 5, 0]));
        // An empty list also gives 0, so a caller must check for emptiness before using the result
        // as an index.
        Assert.Equal(0, RUtil.GetRandomIndexOfChances(Array.Empty<int>()));
        Assert.Equal(5, RUtil.GetRandomPositions(5, 1, 10).Count);
    }

    [Fact]
    public void WeightsMayAddUpToMoreThanAnInt()
    {
        // The sum is 4294967294, which would wrap to -2 in an int.
        int[] heavy = [int.MaxValue, 0, int.MaxValue];
        foreach (var pick in (Func<IReadOnlyList<int>, int>[])[RUtil.GetRandomIndexOfChances, MathHelper.GetRandomIndexFromChances])
        {
            Assert.Equal(0, pick([int.MaxValue, 1]));
            // Index 1 has no weight and must not turn up. With even odds, 100 draws miss one of
            // the others about twice in 2^100 runs.
            Assert.Equal([0, 2], Enumerable.Range(0, 100).Select(_ => pick(heavy)).Distinct().Order());
        }
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("XIV", 14)]
    [InlineData("MCMXCIX", 1999)]
    [InlineData("IIX", 10)]
    public void RomanNumeralsAreReadLeniently(string numeral, int value) => Assert.Equal(value, Roman.From(numeral));

    [Fact]
    public void TheSameSeedNamesTheSameOpponents()
    {
        string[] countries = ["US", "fr", "RU", "JP", "TH", "VN", ""];
        var names = Names();
        Assert.Equal(names, Names());
        Assert.Equal(names.Count, names.Distinct().Count());
        Assert.DoesNotContain(' ', names[3]);

        List<string> Names()
        {
            // Reseeding inside the function restarts the random sequence, without which the second
            // list would continue where the first stopped.
            Dice.Seed(12);
            return [.. countries.Select(NameGenerator.GenerateDisplayName)];
        }
    }

    [Fact]
    public void EvenPicksRepeatAndComeOneFromEachSlice()
    {
        int[] ten = [.. Enumerable.Range(0, 10)];
        var picks = Runtime.Extensions.ListExtensions.GetEvenlyDistributedRandomElements(ten, 3);
        // No seed is set between the two calls, so the picks must depend on the arguments alone.
        Assert.Equal(picks, Runtime.Extensions.ListExtensions.GetEvenlyDistributedRandomElements(ten, 3));
        Assert.Equal([0, 1, 2], picks.Select(p => p < 3 ? 0 : p < 6 ? 1 : 2));
        Assert.Equal(ten, Runtime.Extensions.ListExtensions.GetEvenlyDistributedRandomElements(ten, 10));
    }

    [Fact]
    public void TheFirstPredicateIsGivenUpFirst()
    {
        int[] numbers = [1, 2, 3, 4, 6];
        // With all conditions nothing fits, because of n > 9. Conditions are dropped from the
        // front and the null is passed over, until n > 4 and even leave only 6.
        Assert.Equal(6, numbers.GetRandomFromListWithProrityPredicates(out var matched, n => n > 9, null, n => n > 4, n => n % 2 == 0));
        Assert.True(matched);
        // Here the impossible condition is the last one, so an element is still returned but
        // matched turns false.
        Assert.Contains(numbers.GetRandomFromListWithProrityPredicates(out matched, n => n > 0, n => n > 9), numbers);
        Assert.False(matched);
        Assert.Equal([4, 3, 3], Enumerable.Range(0, 10).ToList().DivideEqually(3).Select(run => run.Count));
        Assert.Equal(4, numbers.GetRandomElementsInGroups(4, n => n % 2).Count);
    }

    [Fact]
    public void AFigureTurnsAtOnceOrRepeats()
    {
        var figure = new Figure("bear", "idle");
        var ends = 0;
        Scenes.Active.Add(new SceneObject("Bear") { figure });
        _app.Run(.1f);
        var wave = figure.Play("wave", isLoop: false, () => ends++);
        Assert.Equal(wave, figure.Player.Current());
        figure.Play("wave", isLoop: false, () => ends++);
        Assert.Equal(wave, figure.Player.Current());
        Assert.Null(figure.Play("nothing of the kind", isLoop: false));
        // Two clip lengths and a margin let both endings arrive; the unknown name asked for in
        // between must not disturb them.
        _app.Run(wave!.Duration * 2 + .1f);
        Assert.Equal(2, ends);
    }
}
