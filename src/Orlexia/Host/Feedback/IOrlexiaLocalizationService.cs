namespace Orlexia.Shared;

/// <summary>The host's texts in the player's language. They win over the package's own.</summary>
public interface IOrlexiaLocalizationService
{
    bool TryGetLocalizationFromKey(string pKey, out string pValue);
    void RegisterOnLanguageChanged(Action callback);
    void DeregisterOnLanguageChanged(Action callback);
    /// <summary>The player's language, as the files in <c>assets/modules/texts</c> are named.</summary>
    string Language => SharedLocalizationCollection.English;
}
