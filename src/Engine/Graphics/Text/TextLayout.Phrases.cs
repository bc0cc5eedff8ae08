namespace Engine;

/// <summary>Japanese has no spaces, but its words should stay whole. The change of scripts tells where a phrase ends.</summary>
internal sealed partial class TextLayout
{
    private const string Pauses = "、。，；！？：…」』）";
    /// <summary>Polite prefixes, and the endings with which the first verb of a compound runs into the second.</summary>
    private const string Joining = "おごけみちきりえ";
    private const string Particles = "がはに";
    /// <summary>After these a particle's letter belongs to a verb or to a longer particle.</summary>
    private const string AfterNoParticle = "はりる";

    private bool IsJapanese => Text.AsSpan().ContainsAnyInRange('ぁ', 'ゖ');

    private static bool EndsPhrase(char previous, char sign, char next)
    {
        if (Pauses.Contains(sign) || sign == 'を') return true;
        if (!IsHiragana(sign)) return false;
        if (!IsHiragana(next)) return !Joining.Contains(sign);
        return Particles.Contains(sign) && !IsHiragana(previous) && !AfterNoParticle.Contains(next);
    }

    private static bool IsHiragana(char sign) => sign is >= 'ぁ' and <= 'ゖ';
}
