namespace Runtime.Config;

/// <summary>One stretch of a plain curve: from which progress on, and the least and most points of a box.</summary>
public sealed class DifficultConfig(int lppValue, int mnbpValue, int mxbpValue)
{
    public int lppValue = lppValue, mnbpValue = mnbpValue, mxbpValue = mxbpValue;

    public DifficultConfig() : this(0, 0, 0) { }
}
