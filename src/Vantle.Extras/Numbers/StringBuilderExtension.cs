using System.Text;

namespace Vantle;

/// <summary>Empties a text builder and releases its buffer.</summary>
public static class StringBuilderExtension
{
    public static StringBuilder Clear(StringBuilder pBuilder)
    {
        pBuilder.Length = 0;
        pBuilder.Capacity = 0;
        return pBuilder;
    }
}
