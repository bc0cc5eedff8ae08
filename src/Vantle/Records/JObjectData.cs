using Newtonsoft.Json;

namespace Vantle.Data.JObject;

/// <summary>
/// A saved record: its public fields are one JSON text in the preferences. Give every field its first value in the
/// constructor; that is also what it keeps when an older text lacks it.
/// </summary>
public abstract class JObjectData : IJObjectData
{
    /// <summary>The preferences key of the record. It is not part of the saved text.</summary>
    [JsonIgnore]
    [field: NotSaved]
    public string key { get; set; } = "";

    /// <summary>The minimised form leaves out members that hold null or their type's default.</summary>
    public string ToJson(bool minimizeSize = false) => minimizeSize ? JsonHelper.ToMinimalJson(this) : FieldJson.Write(this);
    public void Delete() => Engine.Preferences.Delete(key);

    public virtual void Save(bool minimizeSize = false)
    {
        if (string.IsNullOrEmpty(key)) Engine.Log.Error($"{GetType().Name}: Cannot save because the 'key' is null or empty.");
        else Engine.Preferences.Set(key, ToJson(minimizeSize));
    }

    /// <summary>
    /// Loads the stored text; false when there is none or it is unreadable. An unreadable text is kept under another key, and the one from
    /// the last good start takes its place.
    /// </summary>
    public virtual bool Load()
    {
        var text = Engine.Preferences.GetText(key);
        if (text.Length == 0) return false;
        if (Load(text)) return true;
        var aside = SideKey(text);
        Engine.Preferences.Set(aside, text);
        Engine.Preferences.HasUntoldDamage = true;
        Engine.Log.Error($"The saved {key} cannot be read. Its text is kept as {aside}");
        return Load(Engine.Preferences.GetCopiedText(key));
    }

    /// <summary>Takes over what the text holds; an empty or bad text changes nothing and gives false.</summary>
    public virtual bool Load(string json)
    {
        if (string.IsNullOrEmpty(json)) return false;
        try
        {
            FieldJson.ReadInto(json, this);
            return true;
        }
        catch (FormatException error)
        {
            Debug.LogError($"Error loading JSON for key '{key}': {error.Message}");
            return false;
        }
    }

    /// <summary>The key for keeping a damaged text: a free one, or one that already holds this text.</summary>
    private string SideKey(string text)
    {
        var side = key + ".Damaged";
        for (var i = 2; Engine.Preferences.Has(side) && Engine.Preferences.GetText(side) != text; i++) side = $"{key}.Damaged{i}";
        return side;
    }

    /// <summary>Raises an event at once, or only the last of a burst, so many scaled seconds after it.</summary>
    protected static void DispatchEvent<T>(T e, float pDeBounce = 0) where T : BaseEvent
    {
        if (pDeBounce > 0) EventDispatcher.RaiseDeBounce(e, pDeBounce);
        else EventDispatcher.Raise(e);
    }
}

/// <summary>A record that stores itself as one JSON text.</summary>
public interface IJObjectData
{
    void Save(bool minimizeSize = false);
    bool Load();
    void Delete();
    string ToJson(bool minimizeSize = false);
}
