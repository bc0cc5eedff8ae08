namespace LiveOps.UI;

/// <summary>Texts of the profile panel.</summary>
public static class ProfileTexts
{
    public static readonly Phrase NameTooShort = new(nameof(ProfileTexts));
}
