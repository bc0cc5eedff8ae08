/*
 * Splits a big number over two child nodes, one per part, and leaves loading and staging to the
 * group.
 */
namespace Vantle.Data.KeyValue;

/// <summary>A big number stored as mantissa and power.</summary>
public sealed class BigNumberData : DataGroup
{
    private readonly FloatData m_readable;
    private readonly IntegerData m_pow;

    public BigNumberData(int pId, BigNumberF? pDefaultNumber = null) : base(pId)
    {
        // The child ids end up in the stored keys: under a group with key 7 the pairs are 7.0 and
        // 7.1.
        m_readable = AddData(new FloatData(0, pDefaultNumber?.readableValue ?? 0));
        m_pow = AddData(new IntegerData(1, pDefaultNumber?.pow ?? 0));
    }

    public BigNumberF Value
    {
        get => new(m_readable.Value, m_pow.Value);
        set
        {
            m_readable.Value = value.readableValue;
            m_pow.Value = value.pow;
        }
    }
}
