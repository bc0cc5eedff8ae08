using Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Vantle.Service;

namespace Desktop.Services;

/// <summary>
/// Remote values from a file that ships with the game. A value may be written as plain JSON: whoever asks for it gets its
/// text. Values in a file of the same name in the data folder go before the shipped ones.
/// </summary>
internal sealed class LocalValues : IRemoteValueService
{
    private const string File = "sheets/RemoteValues";
    private Dictionary<string, JToken> _values = [];

    public async Task<bool> FetchAsync()
    {
        await Frames.Next();
        if (!GeneralJson.TryRead<Dictionary<string, JToken>>(Assets.LoadText(File), out var values)) return false;
        foreach (var (key, value) in StandInFile.ReadOwn<Dictionary<string, JToken>>(Path.GetFileName(File)) ?? []) values[key] = value;
        _values = values;
        return true;
    }

    public Task ActivateAsync() => Task.CompletedTask;

    public string? Find(string key) => _values.GetValueOrDefault(key) switch
    {
        null => null,
        { Type: JTokenType.String } text => text.Value<string>(),
        var value => value.ToString(Formatting.None),
    };

    public IEnumerable<string> Keys => _values.Keys;
}
