namespace Orlexia.Shared;

/// <summary>The game's texts in the player's language.</summary>
public interface IOrlexiaLocalizationService
{
    bool TryGetLocalizationFromKey(string pKey, [NotNullWhen(true)] out string? pValue);
    void RegisterOnLanguageChanged(Action callback);
    void DeregisterOnLanguageChanged(Action callback);
}
