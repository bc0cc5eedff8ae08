/*
 * Checks the extension methods for numbers, names, enumerations, durations, random choice,
 * directions, hierarchy searches and rectangles. Most tests are tables of input and expected
 * output, picked so that a neighbouring rule would give another result. The random tests compare
 * the state of the shared dice before and after. An app is created for each test and disposed
 * after it.
 */
using Runtime.Extensions;
using Runtime.Utilities;

namespace ToolkitTests;

public sealed class ExtensionTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Two decimals are kept and the rest is dropped: 12345.6 is 12.3456K and shows 12.34K, where
    /// rounding would give 12.35K. Negative numbers are cut towards zero, so -1234 gives -1.23K and
    /// not -1.24K.
    /// </summary>
    [Theory]
    [InlineData("999", "999")]
    [InlineData("-999", "-999")]
    [InlineData("1000", "1K")]
    [InlineData("1050", "1.05K")]
    [InlineData("-1234", "-1.23K")]
    [InlineData("12345.6", "12.34K")]
    [InlineData("123456789", "123.45M")]
    [InlineData("1000000000000000", "1AA")]
    public void LargeNumbersAreCutShortNotRounded(string number, string shown) => Assert.Equal(shown, number.ToAlphabet());

    /// <summary>
    /// AA stands for 1000 to the 5th. 10^90 is 1000 to the 30th, 25 steps further, hence AZ; the
    /// next step carries into the first letter and gives BA.
    /// </summary>
    [Fact]
    public void TheSuffixesRunThroughTheAlphabet() =>
        Assert.Equal(["1AZ", "1BA"], new[] { 90, 93 }.Select(static zeros => BigInteger.Pow(10, zeros).ToAlphabet()));

    /// <summary>
    /// Adjacent capitals are split as well, so AB1 becomes a_b_1, while the digit in A1 stays with
    /// its letter. The placement form keeps inner capitals and raises the first letter, as in
    /// Main_menu.
    /// </summary>
    [Theory]
    [InlineData("Level10Won", "level_10_won", "Level_10_Won")]
    [InlineData("A1", "a1", "A1")]
    [InlineData("AB1", "a_b_1", "A_B_1")]
    [InlineData("main_menu", "main_menu", "Main_menu")]
    [InlineData("rewardX2", "reward_x_2", "Reward_X_2")]
    [InlineData("", "", "")]
    public void NamesAreSplitAtCapitalsAndNumbers(string name, string tracking, string placement) =>
        Assert.Equal((tracking, placement), (name.ToTrackingFormat(), name.ToMediationPlacementFormat()));

    /// <summary>
    /// Reading stops at the first character that is not a digit. Text without digits and a number
    /// beyond the int range both give -1.
    /// </summary>
    [Theory]
    [InlineData("level 12a34", 12)]
    [InlineData("abc", -1)]
    [InlineData("99999999999", -1)]
    public void TheFirstNumberOfATextIsFound(string text, int number) => Assert.Equal(number, text.ConvertToNumber());

    /// <summary>
    /// Enum.TryParse would accept "7", "-1" and "Left, Right", so the extension has to be stricter
    /// than the library. On failure the out value is null, not the member with value zero.
    /// </summary>
    [Theory]
    [InlineData("center", TextAlign.Center)]
    [InlineData("7", null), InlineData("-1", null), InlineData("Left, Right", null), InlineData("", null)]
    public void AnEnumerationIsReadByTheNamesOfItsMembersOnly(string text, TextAlign? member)
    {
        Assert.Equal(member != null, text.TryParseEnum<TextAlign>(out var found));
        Assert.Equal(member, found);
        if (member == null) Assert.Throws<ArgumentException>(() => text.ParseEnum<TextAlign>());
        else Assert.Equal(member, text.ParseEnum<TextAlign>());
    }

    /// <summary>
    /// 90061 is 86400 + 3600 + 60 + 1, one of each unit. Mmss leaves out whole hours: 3700 seconds
    /// are 1:01:40 and show as 01:40.
    /// </summary>
    [Theory]
    [InlineData(0, TimeFormatType.AutoDetect, "0d:00")]
    [InlineData(59, TimeFormatType.AutoDetect, "00:59")]
    [InlineData(3600, TimeFormatType.AutoDetect, "01:00:00")]
    [InlineData(90061, TimeFormatType.AutoDetect, "1d 01:01:01")]
    [InlineData(125, TimeFormatType.AutoDetectNoWarning, "125")]
    [InlineData(3700, TimeFormatType.Mmss, "01:40")]
    public void ADurationWithoutWarningHasItsOwnAutoLayout(long seconds, TimeFormatType layout, string shown) =>
        Assert.Equal(shown, TimeUtility.FormatTimeDuration(seconds, layout));

    [Fact]
    public void OnlyTheSeededShuffleTouchesTheSharedSequence()
    {
        var before = Dice.State;
        var numbers = Enumerable.Range(0, 20).ToList();
        numbers.Shuffle();
        // The weights 1, 0 and 3 give index 0 a quarter of 400 picks, about 100 with a deviation
        // near 9. The range of 70 to 130 therefore rarely fails by chance. Weight zero is never
        // picked, and weights that are all zero give -1.
        var picks = Enumerable.Range(0, 400).Select(static _ => new[] { 1f, 0, 3 }.ChooseRandomItem()).ToList();
        Assert.Equal(before, Dice.State);
        Assert.Equal(Enumerable.Range(0, 20), numbers.Order());
        Assert.DoesNotContain(1, picks);
        Assert.InRange(picks.Count(static pick => pick == 0), 70, 130);
        Assert.Equal(-1, new[] { 0f, 0 }.ChooseRandomItem());

        // The copy is made before the seeded shuffle, since equal seeds give equal orders only
        // from equal starting lists.
        var twin = numbers.ToList();
        numbers.KShuffle(7);
        twin.KShuffle(7);
        Assert.Equal(numbers, twin);
        Assert.NotEqual(before, Dice.State);
    }

    [Fact]
    public void DirectionsTurnCounterClockwiseFromUp()
    {
        // The turned vector comes back with length 1, not 3. An angle of 0 points up, so 90 points
        // left. ChangeDirection turns the horizontal part and keeps the height of 5.
        Assert.True(Near.Equal(Vector2.UnitY, new Vector2(3, 0).RotateByDeflectionAngle(90)));
        Assert.True(Near.Equal(-Vector2.UnitX, 90f.ToDirection()));
        Assert.True(Near.Equal(new Vector3(-1, 5, 0), new Vector3(0, 5, 1).ChangeDirection(-Vector3.UnitX)));
    }

    [Fact]
    public void EachSearchHasItsOwnOrder()
    {
        // The nodes share one name, so the one returned reveals the search order: the direct
        // child, the first descendant going down, or the root itself.
        var deep = new SceneObject("X");
        var near = new SceneObject("X");
        var root = new SceneObject("X") { new SceneObject("First") { deep }, near }.Transform;
        Assert.Same(near.Transform, root.FindChildTransform("X"));
        Assert.Same(deep.Transform, root.FindDeepChildDepthFirst("X"));
        Assert.Same(root, root.FindDeepChildBreadthFirst("X"));

        var visited = new List<SceneObject>();
        // Children come before their parent. A limit of 1 reaches First and near but not deep,
        // which lies two levels down.
        root.InverseTraverseHierarchy(node => visited.Add(node.Owner), depthLimit: 1);
        Assert.Equal([deep.Parent!, near, root.Owner], visited);
    }

    [Fact]
    public void ARectangleKeepsItsDepthWhenItMoves()
    {
        var rect = Ui.Box("Parent", 1000, 1000).Add(Ui.Box("Child")).Rect;
        Assert.Equal(0, rect.Position.Z);
        rect.SetAnchoredPositionZ(5);
        Assert.Equal(5, rect.Position.Z);
        // The setters write one axis and must carry the other two over, whether they go by
        // position or by anchored position.
        rect.SetPositionX(3);
        rect.SetAnchoredPositionY(4);
        Assert.Equal(new(3, 4, 5), rect.Position);
    }

    [Fact]
    public void ASizeDeltaAllowsForTheAnchorsAndHexDigitsAreClamped()
    {
        var rect = Ui.Box("Parent", 1000, 1000).Add(Ui.Box("Child")).Rect;
        // The anchors span half of 1000, so a width of 300 needs a delta of 300 - 500 = -200.
        rect.AnchorMin = new(.25f);
        rect.AnchorMax = new(.75f);
        Assert.Equal(-200, rect.GetSizeDeltaX(300));
        Assert.Equal(("#FF8000", "#FF0000"), (new Color(1, .5f, 0).ToHtmlStringRGB(), new Color(2, -1, 0).ToHtmlStringRGB()));
    }
}
