namespace Vantle;

/// <summary>Roman numerals, for round numbers.</summary>
public static class Roman
{
    private static readonly (int Value, string Text)[] NumberRomanDictionary =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"),
        (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    private static readonly Dictionary<char, int> RomanNumberDictionary =
        NumberRomanDictionary.Where(static s => s.Text.Length == 1).ToDictionary(static s => s.Text[0], static s => s.Value);

    /// <summary>Empty for 0 or less.</summary>
    public static string To(int number)
    {
        var roman = "";
        foreach (var (value, text) in NumberRomanDictionary)
            for (; number >= value; number -= value) roman += text;
        return roman;
    }

    /// <summary>Also reads irregular forms such as IIX. Throws for anything but the seven capital letters.</summary>
    public static int From(string roman)
    {
        var total = 0;
        var previous = 0;
        foreach (var letter in roman)
        {
            var value = RomanNumberDictionary[letter];
            total += previous < value ? value - 2 * previous : value;
            previous = value;
        }
        return total;
    }
}
