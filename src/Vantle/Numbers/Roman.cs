namespace Vantle;

/// <summary>Roman numerals, for round numbers.</summary>
public static class Roman
{
    private static readonly (int Value, string Text)[] s_signs =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"),
        (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    public static string To(int number)
    {
        var roman = "";
        foreach (var (value, text) in s_signs)
            for (; number >= value; number -= value) roman += text;
        return roman;
    }
}
