namespace Orlexia.Shared;

/// <summary>Base of an object that works on one record and saves it whole under its key.</summary>
public abstract class SaveData<T> where T : new()
{
    private KPrefs<T>? _saveData;

    public abstract string Key { get; }
    public abstract T RuntimeValue { get; set; }

    public virtual void Init()
    {
        _saveData = new(Key, new T());
        RuntimeValue = _saveData.Value;
    }

    /// <summary>Stores the record. It is on the disk by the end of the frame.</summary>
    public void Save()
    {
        if (_saveData == null) Log.Error("SaveData not initialized");
        else _saveData.Value = RuntimeValue;
    }

    /// <summary>Takes the record from the store again, after <see cref="KPrefs.ForceRefresh"/>.</summary>
    public virtual void ForceRefreshData()
    {
        if (_saveData != null) RuntimeValue = _saveData.Value;
        Save();
    }
}
