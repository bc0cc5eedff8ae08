namespace Orlexia.Shared;

/// <summary>Gives the modules their texts in the player's language.</summary>
public interface IInternalLocalizationProvider
{
    IReadOnlyList<string> Keys { get; }
    /// <summary>Empty, with an error in the log, for an unknown key.</summary>
    string GetLocalizationFromKey(string pKey);
    string FormatLocalizationFromKey(string pKey, params object?[] pValues);
}
