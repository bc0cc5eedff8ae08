namespace Vantle;

/// <summary>A number of any size with exact decimal digits.</summary>
public sealed partial class BigNumberD : BigNumber<BigNumberD, decimal>
{
    public const int MAX_READ_LENGTH = 15;
    public const decimal MAX_READ_VALUE = 999999999999999m;

    public BigNumberD() { }
    public BigNumberD(int pValue) : this(pValue, 0) { }
    public BigNumberD(long pValue) : this(pValue, 0) { }
    public BigNumberD(float pValue) => Set(double.Parse(pValue.ToString())); // by its text, so that 0.1f stays 0.1
    public BigNumberD(double pValue) => Set(pValue);
    public BigNumberD(decimal pValue) : this(pValue, 0) { }
    public BigNumberD(decimal pValue, int pPow) => Set(pValue, pPow);
    public BigNumberD(decimal pValue, string pKKKUnit) : this(pValue, GetPowFromUnit(pKKKUnit.ToUpperInvariant())) { }
    public BigNumberD(BigNumberD pNumber) : this(pNumber.readableValue, pNumber.pow) { }
    public BigNumberD(BigNumberF pNumber) : this(decimal.CreateSaturating(pNumber.readableValue), pNumber.pow) { }
    public BigNumberD(string? pValue) => Parse(pValue, 0);

    protected override int MaxLength => MAX_READ_LENGTH;
    protected override decimal MaxValue => MAX_READ_VALUE;
    protected override int PlainLength => 6;
    protected override int ShortDecimals => 0;
    protected override MidpointRounding IntRounding => MidpointRounding.ToZero;

    public override int GetLength(double pNumber) => double.IsFinite(pNumber) ? Math.Abs(Math.Round(pNumber)).ToString("F0").Length : 1;
    public bool IsTooSmallTo(BigNumberD pOther) => pOther.Length() - Length() > 9;

    public static BigNumberD Pow(BigNumberD pLeft, int pRight) => pLeft ^ pRight;
    public static BigNumberD Pow(BigNumberF pLeft, int pRight) => new BigNumberD(pLeft).Pow(pRight);
    public static BigNumberD Pow(float pLeft, int pRight) => new BigNumberD(pLeft).Pow(pRight);
}
