/*
 * Checks big-number types, geometry helpers, debug drawing and the sums of role-playing modifiers
 * against worked results. BigNumberF and BigNumberD are compared with plain floats and with each
 * other, so both must agree on order, sign and zero. Drawing and modifiers are followed over time,
 * by running the headless app or by calling Update directly.
 */
using Vantle;
namespace VantleTests;

public sealed class NumberTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    /// <summary>
    /// After T the units are doubled letters, AA for 1E15 up to ZZ for 1E90, then AAA for 1E93. The
    /// unit form cuts digits while the notation rounds them: 123456 gives 123K but 123.46E+3.
    /// </summary>
    [Theory]
    [InlineData("999", "999", "999")]
    [InlineData("1500", "1.5K", "150E+1")]
    [InlineData("123456", "123K", "123.46E+3")]
    [InlineData("1234567", "1.23M", "123.46E+4")]
    [InlineData("1E12", "1T", "1E+12")]
    [InlineData("1E15", "1AA", "1E+15")]
    [InlineData("2.5E15", "2.5AA", "2.5E+15")]
    [InlineData("2E93", "2AAA", "2E+93")]
    public void ABigNumberIsWrittenWithAUnitAndReadBack(string text, string withUnit, string notation)
    {
        Assert.Equal(withUnit, new BigNumberF(text).GetKKKString());
        Assert.Equal(notation, new BigNumberF(text).GetNotationString());
        Assert.Equal(withUnit, BigNumberF.ToBigNumber(withUnit).GetKKKString());
    }

    [Fact]
    public void BothKindsOfBigNumbersCompareAndSubtractByWorth()
    {
        // Sorted by worth, with negatives, zero, a fraction and infinities mixed in, so comparing
        // powers before signs would fail. float.CompareTo supplies the expected -1, 0 or 1 for
        // each pair.
        float[] rising =
            [float.NegativeInfinity, -2.72E+27f, -16777216, 0, .1f, 12345678, 16777216, 1E+13f, 2E+14f, 1E+30f, float.PositiveInfinity];
        foreach (var a in rising)
        {
            foreach (var b in rising)
            {
                Assert.Equal(a.CompareTo(b), new BigNumberF(a).CompareTo(b));
                Assert.Equal(a.CompareTo(b), new BigNumberD(a).CompareTo(new BigNumberD(new BigNumberF(b))));
            }
            // Infinity minus infinity is NaN, so the difference is checked for finite values only.
            if (!float.IsFinite(a)) continue;
            Assert.Equal((0, 0), (new BigNumberD(a).Subtract(a).readableValue, (new BigNumberF(a) - a).readableValue));
        }
        // 3E13 goes six times into 2E14, which leaves 2E13.
        Assert.Equal("20000000000000", (new BigNumberD(2, 14) % new BigNumberF(3, 13)).ToString());
        Assert.Equal("12345678", new BigNumberF(12345678).ToString());
        // Both have no finite answer in mathematics; the contract here is 0, not an exception.
        Assert.Equal((0, 0), (BigNumberD.Lg(new BigNumberD(0), 10).readableValue, (new BigNumberD(0) ^ -1).readableValue));
    }

    [Fact]
    public void BigArithmeticSurvivesLongMantissasSignsAndInfinity()
    {
        var large = new BigNumberD("900000000000000000001");
        // The exact square also has digits from 1.8E21 downwards. They are lost here, so dividing
        // back gives the number without its final 1.
        Assert.Equal("81" + new string('0', 40), (large * large).ToString());
        Assert.Equal("900000000000000000000", (large * large / large).ToString());
        Assert.Equal("1", (new BigNumberD(10) % 3).ToString());
        Assert.Equal(-.25f, new BigNumberF(-4).Pow(-1).readableValue);
        Assert.Equal("8FF", BigNumberF.Pow(2e10f, 3).GetKKKString());
        // The power 13 is odd and cannot simply be halved: the root of 1E13 is 3.162E6.
        Assert.Equal("3.16M", new BigNumberF(1, 13).Sqrt().GetKKKString());
        Assert.Equal(-1, new BigNumberF(-1, 13).CompareTo(BigNumberF.One));
        // Values beyond the int range stop at its limit.
        Assert.Equal(int.MinValue, new BigNumberF(-1, 13).ToInt());
        // The two types differ at 3.5: BigNumberF goes up to 4, while BigNumberD gives 3.
        Assert.Equal([4, 3], [new BigNumberF(3.5f).ToInt(), new BigNumberD(3.5m).ToInt()]);
        Assert.Equal(0, new BigNumberF(float.PositiveInfinity).pow + new BigNumberF(0, int.MaxValue).pow);
        // A negative base has no real root, hence NaN, but whole exponents work. Equals treats NaN
        // as equal to NaN, so the tuples can match.
        Assert.Equal((float.NaN, 9), (new BigNumberF(-4).Pow(.5f).readableValue, new BigNumberF(-3).Pow(2).readableValue));
    }

    [Fact]
    public void GeometryTellsInsideFromCrossing()
    {
        Assert.True(MathHelper.LineLine(0, 0, 2, 2, 0, 2, 2, 0));
        // The second segment would meet the first at (1, 0) if extended, but starts at height 1.
        Assert.False(MathHelper.LineLine(0, 0, 2, 0, 1, 1, 1, 3));
        // A line wholly inside the rectangle crosses no edge and does not count.
        Assert.False(MathHelper.CheckLineIntersect(new(1, 1), new(2, 2), new(0, 0, 3, 3)));
        // The point lies exactly on the slanted side, which still counts as inside.
        Assert.True(MathHelper.IsInside(new(0, 0), new(4, 0), new(0, 4), new(2, 2)));
        Assert.Equal(2, MathHelper.DistanceToRectangle([new(0, 0), new(0, 2), new(2, 2), new(2, 0)], new(4, 1)));
        // The ellipse ends at x = 2.5. The segment 0 to 1 is inside (1), 2 to 3 crosses the edge
        // (2), and 5 to 6 is outside (0).
        Assert.Equal([1, 2, 0],
            new[] { 0f, 2, 5 }.Select(x => MathHelper.IntersectEllipseLine(default, 2.5f, 1, new(x, 0), new(x + 1, 0))));
        // The range from 350 to 20 runs through 0, so 10 belongs to it.
        Assert.True(MathHelper.InsideAngle(10, 350, 20) && !MathHelper.InsideAngle(180, 350, 20));
        Assert.Equal(270, MathHelper.CalcAngle360X(default, -Vector3.UnitY), .01f);
        // Three steps growing by 10 percent add up to 100 + 110 + 121 = 331.
        Assert.Equal(100, MathHelper.CalcBaseValue(3, 331, 10, 0), .01f);
    }

    [Fact]
    public void DebugFiguresObeyTheSwitchAndEndWithTheirTime()
    {
        var fan = new DebugDraw.FOVInfo { root = new SceneObject().Transform, viewAngle = 90, range = 1, duration = 1 };
        DebugDraw.DrawFOV(fan);
        DebugDraw.DrawBounds(new(default, Vector3.One));
        // Twelve is the number of edges of a box, so the fan has drawn nothing while the switch is
        // off.
        Assert.Equal(12, DebugLines.Instance.Marks.Count);
        DebugDraw.Enabled = true;
        DebugDraw.DrawFOV(fan);
        _app.Run(.5f);
        Assert.Equal(19, DebugLines.Instance.Marks.Count);
        _app.Run(1);
        Assert.Empty(DebugLines.Instance.Marks);
    }

    [Fact]
    public void AttributesGrowToTheirCapAndTimedModifiersLeaveTheSum()
    {
        var strength = new Vantle.RPGBase.Attribute { value = 10, increase = 2, unlock = 3, max = 5 };
        // Level 2 is below the unlock level. Level 5 has grown twice: 10 + 2 * 2 = 14. Level 9
        // would give 22, but max limits the growth to 5, hence 15.
        Assert.Equal([0, 10, 14, 15], new[] { 2, 3, 5, 9 }.Select(level => strength.GetIntValue(level)));
        var sums = new Vantle.RPGBase.ModsContainer();
        sums.AddTimedMod(1, 7, 3, duration: 2, cooldown: 0);
        sums.Update(1.5f);
        Assert.Equal([3], sums.mods[7]);
        sums.Update(1);
        // The entry for 7 stays in the sums with 0 after its modifier has run out.
        Assert.Equal([0], sums.mods[7]);
        Assert.Empty(sums.timedMods);
    }

    [Fact]
    public void AListenerMayEndAnyModifier()
    {
        var sums = new Vantle.RPGBase.ModsContainer();
        for (var source = 1; source <= 3; source++) sums.AddTimedMod(source, source, 1, duration: 1, cooldown: 0);
        // All three modifiers expire in one Update, and the first notice already removes them all.
        // Update must cope with its list shrinking and must not subtract a value twice, which
        // would leave -1.
        sums.onModChanged = _ =>
        {
            for (var source = 1; source <= 3; source++) sums.RemoveTimedMod(source, source);
        };
        sums.Update(2);
        Assert.Empty(sums.timedMods);
        Assert.Equal([0, 0, 0], sums.mods.Values.Select(static sum => sum[0]));

        // This listener removes the linked modifier while it is still being added; neither an
        // entry nor its value may remain.
        sums.onModChanged = _ => sums.RemoveLinkedMod(1, 1);
        sums.AddLinkedMod(1, 1, 5);
        Assert.Equal((0, 0), (sums.fixedMods.Count, sums.mods[1][0]));
    }
}
